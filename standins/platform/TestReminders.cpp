#include "standins/platform/TestReminders.hpp"

#include <string>

#include "engine/script/NamedValues.hpp"
#include "engine/services/local/LocalNotifications.hpp"

namespace standins {

using namespace engine;

void NameRemindersForScripts() {
    NamedValues::Add("reminders", [] {
        std::string lines;
        for (const auto& [id, pending] : Services::Get<LocalNotifications>().scheduled)
            lines += fmt::format("{} {}\n", FormatDate(pending.plan.utc, "yyyy-MM-dd HH:mm"), pending.notice.text);
        return Value(lines);
    });
}

}  // namespace standins
