#include "game/events/EventData.hpp"

#include "engine/core/DataText.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/online/ServerConfigManager.hpp"

namespace game {
namespace {

bool SaysNoEvent(std::string_view text) {
    while (text.starts_with('"')) text.remove_prefix(1);
    while (text.ends_with('"')) text.remove_suffix(1);
    return text.empty() || text == "noevent";
}

int NumberOf(const Value& members, std::string_view name) {
    const std::optional<int> number = ParseWhole(members[name].ToText());
    if (!number) Fail("\"{}\" is no number", name);
    return *number;
}

Date DayOf(const Value& members, std::string_view name) {
    const std::optional<Date> day = ParseDate(members[name].ToText(), "yyyy/MM/dd");
    if (!day) Fail("\"{}\" is no date", name);
    return *day;
}

/// Each exchange is recorded under the item's id and a letter of its own.
EventItemData OfferOf(const Value& members, std::size_t position) {
    const std::string item = members["eventitemid"].ToText();
    return {item, item + static_cast<char>('A' + position), NumberOf(members, "eventitemamout"),
            eEventReward{NumberOf(members, "rewarditemid")}, NumberOf(members, "rewarditemamout")};
}

/// On the server's clock.
Duration TimeUntil(Date local) { return local - ServerConfigManager::instance()->ServerNow(); }

EventData Read(std::string_view text) {
    const std::optional<Value> members = ParseJson(Trimmed(text));
    if (!members) Fail("it is no JSON text");

    EventData event;
    for (const Value& offer : (*members)["requirelist"].List()) {
        event.requireList.push_back(OfferOf(offer, event.requireList.size()));
        event.currentIdEventItem = event.requireList.back().idEventItem;
    }
    event.mapIcon = (*members)["mapicon"].ToText();
    event.eventItemIcon = (*members)["eventitemicon"].ToText();
    event.startDate = DayOf(*members, "startdate");
    event.endDateItemDropping = DayOf(*members, "enddateitemdropping");
    event.endDateExchangingItem = DayOf(*members, "enddateexchangingitem");
    event.droppingRate = ParseReal((*members)["droppingrate"].ToText()).value_or(0);

    event.isActive = TimeUntil(event.startDate) <= Duration{} && event.TimeToExchange() >= Duration{};
    return event;
}

}  // namespace

Duration EventData::TimeToDrop() const { return TimeUntil(endDateItemDropping); }

Duration EventData::TimeToExchange() const { return TimeUntil(endDateExchangingItem); }

EventData::EventData(std::string_view text) {
    if (SaysNoEvent(text)) return;
    try {
        *this = Read(text);
    } catch (const Error& fault) {
        Log::Warning("The text of the item-drop event cannot be read: {}", fault.what());
    }
}

}  // namespace game
