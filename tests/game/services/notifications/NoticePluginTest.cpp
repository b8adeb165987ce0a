// What Android's plug-in for notices is told: the names, the order and the types are its own.

#include "engine/assets/Image.hpp"
#include "engine/core/Clock.hpp"
#include "engine/services/Permissions.hpp"
#include "engine/services/Settings.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/services/notifications/LocalNotificationManager.hpp"
#include "game/services/notifications/plugin/NotificationManager.hpp"
#include "game/services/notifications/plugin/PluginPermissions.hpp"
#include "tests/game/hub/PlayersHub.hpp"

namespace game {
namespace {

/// Writes a call as "method(value, ...)", each value with a letter for its type where two look alike.
struct Written {
    std::string operator()(bool value) const { return value ? "true" : "false"; }
    std::string operator()(std::int32_t value) const { return std::to_string(value); }
    std::string operator()(std::int64_t value) const { return std::to_string(value) + "L"; }
    std::string operator()(const std::string& value) const { return '"' + value + '"'; }
    std::string operator()(const std::shared_ptr<NativeObject>& value) const { return value ? "object" : "null"; }
    template <class Number>
    std::string operator()(const std::vector<Number>& values) const {
        std::string text;
        for (const Number value : values) text += (text.empty() ? "" : " ") + (*this)(value);
        return '[' + text + ']';
    }

    std::string operator()(std::string call, const NativeObject::Values& values) const {
        std::string list;
        for (const NativeObject::Value& value : values) list += (list.empty() ? "" : ", ") + std::visit(*this, value);
        return call + '(' + list + ')';
    }
};

class RecordingLibrary : public NativeLibrary {
public:
    std::shared_ptr<NativeObject> Class(const std::string& name) override {
        return std::make_shared<Object>(calls, name + ".");
    }
    std::shared_ptr<NativeObject> Construct(const std::string& className, NativeObject::Values values) override {
        calls.push_back(Written()("new " + className, values));
        return std::make_shared<Object>(calls, "");
    }

    std::vector<std::string> TakeCalls() { return std::exchange(calls, {}); }

private:
    struct Object : NativeObject {
        Object(std::vector<std::string>& log, std::string owner) : calls(log), prefix(std::move(owner)) {}
        void Call(const std::string& method, Values values) override {
            calls.push_back(Written()(prefix + method, values));
        }

        std::vector<std::string>& calls;
        std::string prefix;
    };

    std::vector<std::string> calls;
};

const std::string Manager = "com.pelmor.qxnotification.HostNotificationManager.";

class NoticePlugin : public PlayersHub {
protected:
    std::shared_ptr<RecordingLibrary> library = std::make_shared<RecordingLibrary>();
    NotificationManager& plugin = Services::Replace(std::make_unique<NotificationManager>(library));
};

TEST_F(NoticePlugin, ShowsTheGamesReminders) {
    Clock::SetUtc(DateFromUnixMs(1'800'000'000'000));
    const auto reminders = hub->Object().Add<LocalNotificationManager>();
    EXPECT_THAT(
        library->TakeCalls(),
        ElementsAre(Manager + R"(createNotificationChannel("vexhollow", "Vexhollow", "Vexhollow Notifications"))",
                    Manager + "removeAllBadger()"));

    const Held<Image> icon = Held<Image>::Make(2, 2);
    icon->SetPixel(0, 0, {1, 0, 0, 1});
    icon->SetPixel(1, 0, {0, 1, 0, 1});
    icon->SetPixel(0, 1, {0, 0, 1, 1});
    icon->SetPixel(1, 1, {1, 1, 1, 1});
    reminders->LargeIcon = icon;
    reminders->PushNotificationFullWorldOpsAP(100);
    EXPECT_THAT(library->TakeCalls(),
                ElementsAre("new com.pelmor.qxnotification.HostNotification(\"ic_stat_nicon\", \"Vexhollow\", \"" +
                                ZUtil::GetString(10274) + "\", 2)",
                            "setLargeIcon([-16776961 -1 -65536 -16711936], 2, 2)",
                            "setContentInfo(\"" + Settings::Get("notificationByLine") + "\")", "enableSound(true)",
                            "setWhen(0L)", "setVibrate([200L 100L 100L 200L 200L 100L])", "setLights(-65536, 500, 500)",
                            "setSticky(false)", Manager + "showNotification(2, object, 1800000100000L, -1L, -1L)"));

    reminders->CancelFullAPWorldOpsNotifications();
    EXPECT_THAT(library->TakeCalls(), ElementsAre(Manager + "cancel(2)"));
}

TEST_F(NoticePlugin, TakesTheCallsThatNoReminderNeeds) {
    const Notification notice(*library, "icon", "title", "text", Notifications::Style::BigPicture);
    library->TakeCalls();
    plugin.ShowNotification(7, notice);
    plugin.ShowNotification(7, notice, ToLocal(DateFromUnixMs(-1500)), std::int64_t{60}, 600);
    plugin.ShowDailyNotification(5, 1, 9000, 8, 12, 20, 100, notice, notice, notice);
    plugin.CancelAll();
    EXPECT_THAT(
        library->TakeCalls(),
        ElementsAre(Manager + "showNotification(7, object)", Manager + "showNotification(7, object, -1500L, 60L, 600L)",
                    Manager + "ShowNotificationDaily(5, 1, 9000L, 8, 12, 20, 100L, object, object, object)",
                    Manager + "cancelAll()"));
}

TEST_F(NoticePlugin, AsksForWhatAndroidGrantsOnlyOnRequest) {
    Services::Replace(std::make_unique<PluginPermissions>());
    Services::Get<Permissions>().Ask(Permissions::Kind::Storage, {"Storage", "May we?", "See the settings"}, {});
    Services::Get<Permissions>().Ask(Permissions::Kind::Notifications, {}, {});
    EXPECT_THAT(library->TakeCalls(),
                ElementsAre(Manager + "NotifySystemPermission(\"android.permission.WRITE_EXTERNAL_STORAGE\", "
                                      "\"Storage\", \"May we?\", \"See the settings\")"));
}

}  // namespace
}  // namespace game
