#include "standins/servers/LiveEvents.hpp"

#include "engine/core/DataText.hpp"
#include "game/online/ServerTimeText.hpp"
#include "game/profile/QMKeys.hpp"
#include "standins/servers/GameServer.hpp"

namespace standins {
namespace {

using namespace QMKeys;

constexpr std::string_view Everybody = "ALL";

/// The cloud record has room for so many numbered events; the next one with the same number comes a year later.
constexpr int LiveEventNumbers = 49;
constexpr int CrossbowEventNumbers = 400;

constexpr int WeeksOfCrossbowEvent = 4;
/// By the week: which of the crossbow event's packs are on sale; 0 for none.
constexpr int PacksOnSale[WeeksOfCrossbowEvent] = {1, 0, 2, 3};

struct Week {
    int index = 0;  ///< from 0
    Date begin;     ///< by the server's clock
    Date End() const { return After(1).begin; }
    Week After(int weeks) const { return {index + weeks, begin + Duration{7 * weeks * Duration::StepsPerDay}}; }
    Week FirstOfCrossbowEvent() const { return After(-(index % WeeksOfCrossbowEvent)); }

    int LiveEvent() const { return 1 + index % LiveEventNumbers; }
    int CrossbowEvent() const { return 1 + index / WeeksOfCrossbowEvent % CrossbowEventNumbers; }
    int Form() const { return 1 + index % 2; }
    std::string Name() const { return fmt::format("week{}", index); }

    static Week At(Date utc) {
        const Date firstMonday = Date::Of(1, 1, 1);
        const int index = DaysBetween(firstMonday, utc + GameServer::Zone) / 7;
        return {index, firstMonday + Duration{index * 7 * Duration::StepsPerDay}};
    }
};

void AddWindow(FBEncode& event, const Week& first, const Week& last, int beginKey, int endKey) {
    event.addString(beginKey, FormatDate(first.begin, ServerTimeFormat));
    event.addString(endKey, FormatDate(last.End(), ServerTimeFormat));
}

}  // namespace

void LiveEvents::AddSettings(std::vector<PackedFile>& files, Date utc) {
    constexpr std::string_view DayPattern = "dd/MM/yyyy hh:mm:ss";  // 12 is midnight
    const Week week = Week::At(utc);
    ValueMap settings = ReadContent("StandIns/CrossbowEvent");
    settings["FORM"] = week.Form();
    settings["TIME_START"] = FormatDate(week.begin, DayPattern);
    settings["TIME_END"] = FormatDate(week.End(), DayPattern);
    settings["CRT_EVT_CODENAME"] = week.Name();
    settings["CRT_EVT_LOGNAME"] = week.Name();
    settings["CRT_EVT_CODENUMBER"] = week.LiveEvent();
    settings["MONKEY_EVENT_CODE_NUMBER"] = week.CrossbowEvent();
    files.push_back({"eventConfigs.json", WriteJson(settings)});
}

void LiveEvents::AddWindows(FBEncode& configuration, Date utc) {
    const Week week = Week::At(utc);

    configuration.addRecord(QM_RESP_KEY_SPEC_EVENT_ID_ROOT + week.LiveEvent(), [&] {
        AddWindow(configuration, week, week, QM_RESP_KEY_START_SPEC_EVENT, QM_RESP_KEY_END_SPEC_EVENT);
        configuration.addString(QM_RESP_KEY_EVENT_PLATFORM, Everybody);
        configuration.addString(QM_RESP_KEY_EVENT_COUNTRIES, Everybody);
    });
    configuration.addRecord(QM_RESP_KEY_EVENT_BUNDLE_ID_ROOT + week.CrossbowEvent(), [&] {
        const Week first = week.FirstOfCrossbowEvent();
        AddWindow(configuration, first, first.After(WeeksOfCrossbowEvent - 1), QM_RESP_KEY_START_SPEC_EVENT,
                  QM_RESP_KEY_END_SPEC_EVENT);
        for (int game = 0; game < WeeksOfCrossbowEvent; ++game) {
            AddWindow(configuration, first.After(game), first.After(game),
                      QM_RESP_KEY_MONKEY_EVENT_MINI_GAME_1_START + game,
                      QM_RESP_KEY_MONKEY_EVENT_MINI_GAME_1_END + game);
            configuration.addInt(QM_RESP_KEY_MONKEY_EVENT_MINI_GAME_1_SELLINGTYPE + game, PacksOnSale[game]);
        }
    });
}

}  // namespace standins
