#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Ref.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/online/HttpClient.hpp"
#include "game/seasons/ScoreReport.hpp"
#include "game/seasons/VideoEnergy.hpp"

namespace game {

class ActionPoint;
class FBDecode;
class FBEncode;
class SeasonScreen;

/// Why the energy is asked for.
enum class ReasonToAskingWOAP { NONE, ASK_TO_BUY };

/// Speaks to the season server for World Ops or for PvP. Both keep to the same rules, and share only the server and the
/// player's account there. `WorldOpsServerController` and `PvPServerController` name what each of them asks.
class SeasonServerController {
public:
    static constexpr float DELAY_TIME_BETWEEN_2_CMD = 5;  ///< seconds of game time; a command sent sooner is dropped

    // What the server answers to a request that it refuses.
    static constexpr int Banned = 100, UpdateRequired = 101, OtherReason = 102;

    explicit SeasonServerController(RegionMissionType season)
        : type(season), videoEnergy(season), scoreReport(season) {}
    /// That of `WorldOps` or of `PvP`. It lasts as long as the program.
    static SeasonServerController& Of(RegionMissionType type);
    /// Made at its first use.
    Ref<SeasonScreen> Screen() const;

    RegionMissionType type;
    bool IsLogin = false;                  ///< from the first log-in to the end of the program
    float oneAPPrice = -1;                 ///< gold for a point of energy; -1 until the server has named a price
    int failResult = 0;                    ///< why the last refused request was refused; 0 before any
    int failStrDescId = -1;                ///< the text that explains it; -1 for none
    std::int64_t systemTimer = 0;          ///< the server's clock in ms, as last told
    std::string battlePrivateCode = "na";  ///< of the battle that was paid last; goes with its score

    // ---- SeasonServerController.cpp: sending, and being refused -----------------------------------------------------

    /// Answers whether the command was sent. One that is not forced waits for the log-in.
    bool PushCmd(int cmdId, const FBEncode& data, ReplyHandler callback, bool isForceSendCmd);
    bool CanSendCommand(int cmdid) const;
    /// Lets the command be sent again at once.
    void ResetCommandDelay(int cmdid);

    /// Whether a ban or a needed update keeps the player out without asking the server.
    bool isTempBlock() const;
    /// Seconds; below 0 once it is over. None when no ban was told.
    std::optional<std::int64_t> remainBanTimeInSeconds() const;
    /// Explains the last refusal, if the server gave a text.
    void HandleErrorResp();

    // ---- SeasonServerController_Account.cpp: the season and the account ---------------------------------------------

    /// Answers whether the request was sent. Then its outcome reaches the season's screen.
    bool Login();
    void GetTimeAndConfigsUpdate();

    // ---- SeasonServerController_Energy.cpp --------------------------------------------------------------------------

    void AskingCrtAP(ReasonToAskingWOAP reason);
    /// A score that the server has not answered goes first: with the next battle it would be refused.
    void DecreaseAP(int deltaAP);
    void LetSpendAgain() { ResetCommandDelay(Numbers().spendEnergy); }
    /// A full pool is a purchase: the caller has taken the gold, and one that was sent and fails gives all of it back.
    /// A single point is a video's, which stays owed until the server gives it. Answers whether it was asked for now.
    bool IncreaseAP(bool isFullRefill, int buyAPGoldValue);

    // ---- SeasonServerController_Ranking.cpp: scores and leaderboards ------------------------------------------------

    /// `request` holds the account, the score and what else the season reports of a battle. It is kept until the server
    /// has taken or refused it.
    void NoteScore(const FBEncode& request);
    /// Sends what is kept, if anything. So does each log-in.
    void SendScore();
    void PushScore(const FBEncode& request);
    /// Answers whether the command was sent.
    bool GetLeaderBoard();
    /// The place that the player reached in a season that has ended.
    void GetCustomEventRank(const std::string& customEventCode);

private:
    /// The numbers of the commands that both seasons have.
    struct Commands {
        int login, askEnergy, spendEnergy, buyEnergy, pushScore, leaderboard, finalRank, refresh;
    };
    const Commands& Numbers() const;
    /// None until the first log-in.
    std::optional<ActionPoint>& Energy() const;

    ReplyHandler To(void (SeasonServerController::*handler)(int, ByteView)) const;
    void TakeRefusal(const FBDecode& reply);
    void ShowEnergy() const;
    void ShowEnergyWaiting(bool isWaiting) const;
    void TakeEnergy(const FBDecode& reply);
    void LostConnectionAction(bool needChangeIconStatus);

    void OnLogin(const FBDecode& reply);
    void OnEnergyAsked(const FBDecode& reply);
    void OnEnergySpent(int code, ByteView bytes, int points);
    bool AskForRefill(int paid);
    bool AskForEnergy(bool isFullRefill, ReplyHandler callback);
    bool AskForVideoEnergy();
    void OnEnergyBought(int code, ByteView bytes, int paid);
    void SettleRefill(int paid, bool isGiven) const;
    void ChangeUnansweredGold(int change) const;
    void OnVideoEnergy(int code, ByteView bytes);
    std::optional<FBEncode> ScoreOwed();
    void OnScorePushed(int code, ByteView bytes);
    void TakeScoreReply(const FBDecode& reply);
    void OnFinalRank(int code, ByteView bytes);
    void SetOwnEntry(const FBDecode& reply);
    void SetSeasonScore(int score);
    void UpdateLeaderboard(const FBDecode& reply);
    void TakeRankings(const FBDecode& reply);

    OrderedMap<int, double> delayCmd;  ///< command to the game time before which it is not sent again
    std::int64_t banSeconds = -1;      ///< as told at `banToldAt`, in real time; -1 for none
    double banToldAt = 0;
    VideoEnergy videoEnergy;
    bool isAskingForVideo = false;  ///< the server has still to answer
    int refillsUnderWay = 0;        ///< bought in this run, and not answered yet
    ScoreReport scoreReport;
    bool isScoreUnderWay = false;
    bool isScoreNew = false;   ///< the player has not been told yet that it has to be sent again
    int pointsAfterScore = 0;  ///< the energy to spend once the score is settled
    ReasonToAskingWOAP reasonAskWOAP = ReasonToAskingWOAP::NONE;
};

}  // namespace game
