/*
 * Takes the crossbow event's settings out of the parsed configuration that `LoadConfig` hands
 * over. Single values are overwritten directly, while the products and the weeks pass through
 * `TakeList`, which turns the member back into text for a converter and catches what that throws.
 * One damaged list therefore stops neither the other list nor the rest of the loading.
 */
#include "engine/core/DataText.hpp"
#include "game/events/ConfigValues.hpp"
#include "game/events/EventStatics.hpp"

namespace game {

namespace {

/// The old list stays without the member, and when that is damaged.
template <class T>
void TakeList(Static<std::vector<T>>& list, const Value& content, const char* member, auto&& read) {
    if (!content.Map().Has(member)) return;
    // The converter builds its whole result before the assignment, so an exception leaves the old
    // list untouched.
    try {
        *list = read(WriteJson(content[member]));
    } catch (const std::exception& error) {
        Log::Warning("the crossbow event's {} is refused: {}", member, error.what());
    }
}

}  // namespace

void EventStatics::LoadMonkeyEventConfig(const Value& content) {
    using namespace ConfigValues;
    // Without this check an absent name would be stored as the JSON text for no value.
    const Value& logName = content["MONKEY_EVENT_LOG_NAME"];
    *currentMonkeyEventLogName = logName.IsNone() ? "" : WriteJson(logName);
    *currentMonkeyEventCodeNumer = WholeOf(content["MONKEY_EVENT_CODE_NUMBER"]);
    *monkeyEventGunName = TextOf(content["MONKEY_EVENT_GUN_NAME"]);
    *monkeyEventSkinId = WholeOf(content["MONKEY_EVENT_SKIN_ID"]);
    *monkeyEventSkinColor = GetColorFromName(TextOf(content["MONKEY_EVENT_SKIN_COLOR_NAME"]));
    const Value& scale = content["MONKEY_EVENT_SKIN_SCALE"];
    *monkeyEventSkinScale = {RealOf(scale[0]), RealOf(scale[1]), RealOf(scale[2])};
    *monkeyEventSkinName = TextOf(content["MONKEY_EVENT_SKIN_NAME"]);
    *monkeyEventSkinNameSize = WholeOf(content["MONKEY_EVENT_SKIN_NAME_SIZE"]);
    *monkeyEventSkinNamePosition = WholeOf(content["MONKEY_EVENT_SKIN_NAME_POS"]);
    TakeList(monkeyEvtIapInfos, content, "MONKEY_EVENT_IAP_PRODUCTS",
             [](const std::string& text) { return ConvertStringToListEventIAPInfo(text, false); });
    TakeList(miniEventInfos, content, "MINI_EVENT_INFO", ConvertStringToListEventTicketInfo);
}

// The position of a week ties it to the player's stored data, so the rows keep their order and
// none is skipped.
std::vector<MiniEventInfo> EventStatics::ConvertStringToListEventTicketInfo(std::string_view text) {
    using namespace ConfigValues;
    std::vector<MiniEventInfo> weeks;
    for (const Value& row : ListIn(text))
        weeks.push_back({.week = static_cast<MiniEventWeek>(WholeOf(row["week"])),
                         .form = static_cast<MiniEventForm>(WholeOf(row["form"])),
                         .gameplay = static_cast<MiniEventGameplay>(WholeOf(row["gameplay"])),
                         .ticketperday = WholeOf(row["ticketperday"]),
                         .maxtimebuy = WholeOf(row["maxtimebuy"]),
                         .price = WholeOf(row["price"]),
                         .ticketonetimebuy = WholeOf(row["ticketonetimebuy"])});
    return weeks;
}

// The comparison is exact: "RED" is found, "Red" is not. Both spellings of grey are listed and
// give the same colour.
Colour EventStatics::GetColorFromName(std::string_view name) {
    constexpr std::pair<std::string_view, Colour> Named[] = {
        {"GREEN", {0, 1, 0}},         {"BLACK", {0, 0, 0}},
        {"BLUE", {0, 0, 1}},          {"CYAN", {0, 1, 1}},
        {"GRAY", {0.5f, 0.5f, 0.5f}}, {"GREY", {0.5f, 0.5f, 0.5f}},
        {"RED", {1, 0, 0}},           {"YELLOW", {1, 0.92156863f, 0.015686275f}},
        {"MAGENTA", {1, 0, 1}},
    };
    for (const auto& [known, colour] : Named)
        if (known == name) return colour;
    // This relies on a default `Colour` being white.
    return {};
}

}  // namespace game
