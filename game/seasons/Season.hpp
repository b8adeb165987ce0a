#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/seasons/SeasonStatus.hpp"

namespace game {

/// One of the two online seasons, World Ops or PvP, as far as the server has told. Both run by the same rules, and
/// each begins anew every few weeks under another code.
class Season {
public:
    static constexpr std::string_view NoSeason = "na";  ///< the code while none runs

    /// That of `WorldOps` or of `PvP`. It lasts as long as the program.
    static Season& Of(RegionMissionType type);

    RegionMissionType type = RegionMissionType::None;
    SeasonStatus status = SeasonStatus::CheckingStatus;
    int id = -1;                       ///< the row of the season's table; -1 until the server has named one
    std::string curEventCode;          ///< ends in "_" and the id, or is `NoSeason`
    bool isValidFromServer = false;    ///< the server last named a season with time left
    std::int64_t lRemainingTime = 0;   ///< seconds left at `timeGetInfoFromServer`
    double timeGetInfoFromServer = 0;  ///< real time
    std::string endToldOf;             ///< the code of the season whose end the player was told last

    bool isLoggedIn = false;  ///< its screen opens without asking the server first

    // The player's place in the season before, from 1, and how many took part; 0 until the server has told.
    std::int64_t lastEventRank = 0;
    std::int64_t lastTotalRank = 0;
    bool isRankAwaited = false;  ///< it was asked for, and has not come yet

    bool isActive() const { return isValidFromServer && id >= 0; }
    /// Below 0 once the season is over.
    std::int64_t RemainingTimeInSeconds() const;

    /// Takes what the server says of the season. When it is another than the player's last one, the ladder begins anew
    /// and the place in the old season is asked for: its reward comes before anything of the new one.
    void GetInfoFromServer(std::string_view eventCode, std::int64_t remainingMs);
    /// The same after a pause: another season only ends this one, so that the region map asks for everything.
    void UpdateTime(std::int64_t remainingMs, std::string_view eventCode);

    /// The code of the season whose reward is still due, or of the running one once that is settled; may be empty.
    const std::string& SettledCode() const;
    /// Whether the running season is the player's. Until then its tiers must wait: the ladder begins anew at each
    /// start.
    bool IsSettled() const { return !IsOtherThanSettled(curEventCode); }
    /// Whether a lost answer has left open how the season stands, or which place the player reached in the one before.
    bool IsToBeAskedFor() const;
    /// The old season's reward was given, or cannot be had: from now on the running season counts.
    void Settle();

    // ---- Season_News.cpp: what the region map has to tell of it -----------------------------------------------------

    /// One of the two has introduced itself since the player came to the region map. The other leaves that for the next
    /// time, and so do offers.
    static inline Static<bool> hasIntroduced;

    /// Whether the player has come far enough to take part.
    bool IsUnlocked() const;

    /// What to do about a season whose time is over. Each step comes up once.
    enum class EndStep { None, TellPlayer, AskForNext };
    EndStep TakeEndStep();

    /// The reward of the season before comes first.
    enum class News { None, Reward, Introduction };
    News DueNews() const;
    /// Each season introduces itself once on a device.
    bool IsIntroductionDue() const;
    void NoteIntroduction() const;

    /// For the game's restart. The status stays.
    void ResetAllStaticMembers();

    /// The number at the end of a season's code; none for a code of another form.
    static std::optional<int> IdIn(std::string_view eventCode);

private:
    bool IsOtherThanSettled(std::string_view eventCode) const;
    bool IsPlayable() const;
    void BuildManager() const;
    void LeaveLastSeason();
};

}  // namespace game
