/*
 * Keeps a clock set by the server and judges by it which minigames are running. The clock is a
 * base time plus the real time that has passed since the base was taken; GetServerTimeOnly renews
 * both. The offers' countdowns do not use it: they compare their own start and length with the
 * device's UTC time.
 */
#include "game/online/ServerConfigManager.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "game/online/ServerTimeText.hpp"

namespace game {
namespace {

using Self = ServerConfigManager;

/// In UTC, since the device's clocks may change meanwhile.
std::int64_t TicksLeft(Date begin, std::int64_t milliseconds) {
    // An offer begun at 12:00 with 3600000 milliseconds has 15 minutes left at 12:45. The result
    // is below zero once the offer has run out.
    return (ToUtc(begin) + Duration::FromMs(static_cast<double>(milliseconds)) - Clock::Utc()).steps;
}

/// In whole seconds.
Duration SinceLastTime(const Self& server) {
    // The tolerance is added before the fraction is cut off, so that five seconds computed as a
    // hair less do not count as four.
    const double seconds = Clock::RealTime() - server.fTimeFromGetServerTime + Clock::Tolerance;
    return Duration{Whole<std::int64_t>(seconds) * Duration::StepsPerSecond};
}

}  // namespace

// Rows of pointers to members, so that one loop serves all the games. The order of the rows is the
// order of the types in GetSellingTypeOfCurrentMinigame.
const Self::MiniGame Self::MiniGames[]{
    {&Self::timeToStartMinigame1, &Self::timeToEndMinigame1, &Self::miniGame1SellingType},
    {&Self::timeToStartMinigame2, &Self::timeToEndMinigame2, &Self::miniGame2SellingType},
    {&Self::timeToStartMinigame3, &Self::timeToEndMinigame3, &Self::miniGame3SellingType},
    {&Self::timeToStartMinigame4, &Self::timeToEndMinigame4, &Self::miniGame4SellingType},
};

// The device's own UTC time serves as the base until GetServerTimeOnly puts the server's in its
// place.
ServerConfigManager::ServerConfigManager() : lServerTimeFromStartUp(FileTime(Clock::Utc())) {}

ServerConfigManager::~ServerConfigManager() = default;

void ServerConfigManager::OnCreate() { Scenes::Keep(Object()); }

std::int64_t ServerConfigManager::lServerTime() const { return lServerTimeFromStartUp + SinceLastTime(*this).steps; }

// The device's clocks may change meanwhile, and the server's do not.
Date ServerConfigManager::ServerNow() const {
    // The base is kept in UTC and turned to local time here, because the result is compared with
    // the games' dates as they stand.
    return ToLocal(DateFromFileTime(lServerTimeFromStartUp)) + SinceLastTime(*this);
}

bool ServerConfigManager::HasCome(Date time) const { return time <= ServerNow(); }

bool ServerConfigManager::IsVisible(const MiniGame& game) const {
    // The start belongs to the span and the end does not: a game from 10:00 to 12:00 shows at
    // 10:00 and is gone at 12:00.
    return HasCome(this->*game.start) && !HasCome(this->*game.end);
}

std::optional<Date> ServerConfigManager::GetServerTimeOnly(std::string_view timeText,
                                                           std::optional<std::string_view> format) {
    const std::optional<Date> time = format ? ParseDate(Unquoted(timeText), *format) : ParseTimeText(timeText);
    // With a format the text is kept as it came, even if it did not parse. Without one, servertime
    // changes only after success, and is written in the common format.
    if (format) servertime = timeText;
    if (!time) return std::nullopt;

    if (!format) servertime = FormatDate(*time, ServerTimeFormat);
    // Base and moment must change together. A new base with the old moment would add the time
    // already passed a second time.
    lServerTimeFromStartUp = FileTime(ToUtc(*time));
    fTimeFromGetServerTime = Clock::RealTime();
    HaveServerTime = true;
    return time;
}

std::int64_t ServerConfigManager::GetRemainTicksOfCurrentEventSkinPackOffers() const {
    // An offer without a start or a length gives -1, so it looks to the caller like one that has
    // run out.
    if (beginSpecEventSkinPackSaleOffTimer == Date::None || specEventSkinPackSaleOffRemainTimeInMilliseconds <= 0)
        return -1;
    return TicksLeft(beginSpecEventSkinPackSaleOffTimer, specEventSkinPackSaleOffRemainTimeInMilliseconds);
}

std::int64_t ServerConfigManager::GetRemainTicksOfCurrentSpecialOffers() const {
    return TicksLeft(beginSpecialOfferTimer, specialOfferRemainTimeInMilliseconds);
}

std::int64_t ServerConfigManager::GetRemainTicksOfCurrentSpecialOffersForm2() const {
    return TicksLeft(beginSpecialOfferForm2Timer, specialOfferForm2RemainTimeInMilliseconds);
}

std::int64_t ServerConfigManager::GetRemainTicksOfCurrentSpecialPopup() const {
    return TicksLeft(beginSpecialPopupTimer, specialPopupRemainTimeInMilliseconds);
}

// The server's word is not enough: the popup also waits for its picture.
bool ServerConfigManager::hasSpecialPopupAndReadyToShow() const { return hasSpecialPopupFromServer && popupImage; }

std::string ServerConfigManager::GetSellingTypeOfCurrentMinigame() const {
    std::string types;
    // Each type is followed by ";", the last one too. With no game running, or the event not
    // valid, the text is empty.
    for (const MiniGame& game : MiniGames)
        if (isMonkeyEventValid && IsVisible(game)) types += ToText(this->*game.sellingType) + ";";
    return types;
}

}  // namespace game
