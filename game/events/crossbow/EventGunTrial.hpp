#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"
#include "game/Game.hpp"
#include "game/events/EventReward.hpp"
#include "game/events/MiniEventInfo.hpp"
#include "game/events/crossbow/GachaCounter.hpp"
#include "game/hub/enums/SubMapState.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Grid;
class Label;
class ScrollView;
class Sprite;
}  // namespace engine

namespace game {

class EventGunTrialGachaBox;
class EventGunTrialItem;
class EventGunTrialMiniItem;
struct BattleConfig;
struct ConfigEventGunTrialItemRequiredRecord;
struct ConfigEventGunTrialRewardsRecord;
struct MiniEventStoreData;

/// The crossbow event: its screen, and the rules of its four weeks. Unless said otherwise, a rule acts on the week that
/// is open. Each section is headed by the file that holds it.
class EventGunTrial : public Component {
public:
    static constexpr int GUNID_CROSSBOW_HARDCODE = 18;

    /// Makes the screen at the first call.
    static Ref<EventGunTrial> instance();
    static inline Static<bool> HAS_INSTANCE;  ///< the screen is made: only then is there one to refresh

    MiniEventWeek curEventWeek = MiniEventWeek::None;  ///< the one that is open, or being played

    // ---- EventGunTrial.cpp: opening, closing, and what the screen shows ---------------------------------------------

    enum class stateEvent { None, EventPanel, EventInfo, StartGame };

    void Init();
    void SetHasInstance() { *HAS_INSTANCE = true; }
    /// Takes the sprites from the event's atlases, for when these have come.
    void InitSprite();

    /// Opens the list of weeks.
    void ShowEvent();
    /// Opens that week, if it is configured.
    void ShowEventWeek(MiniEventWeek week);
    void MiniGameClick(MiniEventWeek week);
    /// From a week back to the list, from there back to the map.
    void Hide();

    /// Fills the week cards, the present week first.
    void UpdateMiniEvent();
    /// After a purchase, or when the shop closes.
    void UpdateData();
    void UpdateCurrentScore();

    bool isUpdateProcessPieceFormShop = false;  ///< it waits for pieces that the player went to spend in the shop

    static void Describe(ClassList<EventGunTrial>& it);

    // ---- EventGunTrial_Tickets.cpp: the week's record, its tickets, and the new day ---------------------------------

    enum class ticketInfo { EMPTY_OUTOFTIME, EMPTY_GET, NORMAL, FULL };

    /// Null while no week is open.
    const MiniEventInfo* curminieventinfo() const;
    MiniEventStoreData* curuserData() const;

    /// Gives a player who is new to the event a record for each week.
    static void initMiniEventUserData();
    static void MonkeyEventResetDaily();

    int GetTokenData() const;
    void SetTokenData(int token);
    int GetTicketData() const;
    void SetTicketData(int ticket);
    ticketInfo GetTicketInfo() const;

    void ByTicketOnClick();
    void BuyTicket(int price, int playtime);

    // ---- EventGunTrial_Milestones.cpp: the rewards of forms 1 and 2 -------------------------------------------------

    // These act on the week that they name.
    static bool IsClaimRewardRank(MiniEventWeek week, int rank);
    /// What the milestone gives: in form 1 all its elements, in form 2 the one that was drawn for the next round.
    static std::vector<Row<ConfigEventGunTrialRewardsRecord>> PrizesOf(MiniEventWeek week, int rank);
    /// Pays a milestone that is reached and not claimed yet. The caller saves.
    static void Claim(MiniEventWeek week, const ConfigEventGunTrialItemRequiredRecord& milestone);
    static void ClaimReached(MiniEventWeek week);
    /// For the weeks that are over.
    static void ClaimPastWeeks();
    static void GiveRewardEventElem(const ConfigEventGunTrialRewardsRecord& reward);

    /// Form 2 begins each round without points, so that what the last one reached would be lost.
    void AutoClaimReward(MiniEventForm form);
    /// A milestone that is out of reach leads to the bank, which sells tokens.
    static void GotoStoreForToken();

    // ---- EventGunTrial_Gacha.cpp: the boxes of form 3 ---------------------------------------------------------------

    /// The server time from which the box opens free. A box that is new to the player does so at once.
    std::int64_t GetNextFreeByBoxId(int id);
    void SetNextFreeByBoxId(int id, std::int64_t time);
    int GetTimeOpen(int boxid, MiniEventGachaOpenType opentype) const;
    int GetTimeOpenInDay(int boxid, MiniEventGachaOpenType opentype) const;
    void SetTimeOpen(int boxid, MiniEventGachaOpenType opentype, int opentime, int openinday);

    /// Rolls the box and shows it opening. The caller has taken its price; the rewards are granted at the end.
    void OpenGacha(int boxid, MiniEventGachaOpenType opentype);
    void OpenBoxScreenDone();

    /// Opens what the kills of a week that is over had earned. The caller saves.
    static void OpenEarnedBoxes(MiniEventWeek week);

    // ---- EventGunTrial_Battle.cpp: into the week's battle -----------------------------------------------------------

    /// Spends a ticket and loads a battle of the week. Does neither when the week has none, or is over.
    void StartGame();

    // Of the developers' choice of a battle.
    void ForceMissionClick();
    void NextMissionClick();
    void PreMissionClick();

private:
    // EventGunTrial.cpp
    void OnFrame() override;
    void OnDisable() override;
    void Show(stateEvent state);
    /// Goes back to the list if the open week is over, and answers whether it is.
    bool LeaveEndedWeek();
    void SetShowHide();
    void UpdateCurEventInfo();
    void UpdateTicketButton();
    void UpdateRemainTime();
    void UpdateProcessPiece();
    void GoShopUpgrade();

    stateEvent _stateEvent = stateEvent::None;
    SubMapState saveSubState = SubMapState::MAP_STATE_NONE;  ///< of what it was opened over
    SecondWatch resetSecond;

    Ref<SceneObject> goContent;
    Ref<Sprite> Bg;
    Ref<SceneObject> otherObj;  ///< the picture above the week cards

    Ref<SceneObject> eventPanel;
    std::vector<Ref<EventGunTrialMiniItem>> miniEventItem;

    Ref<SceneObject> eventInfo;
    Ref<Sprite> curMiniEventIcon;
    Ref<Label> curMiniEventTitle, curMiniEventDes;

    Ref<SceneObject> goPlayGroup, btnStart, btnGetTicket, outOfTicketInfo;
    Ref<Label> lbRemainTime, lbGetTickets, lbGetTicketValue;
    Ref<Label> lbOutOfTicketDes, lbOutOfTicketTimeLeft, lbResetDailyCountdown;

    Ref<SceneObject> goRewardListForm1_2, goScore;
    Ref<Label> lbScoreDes;
    Ref<Sprite> iconScore;

    // The crossbow: the pieces that the player has, of those that it or its next level takes.
    Ref<Sprite> processPiece, pieceIcon;
    Ref<Label> lbPiece, lbLevelUpgrade;

    Ref<SceneObject> goInfoForm3;
    Ref<Label> lbTicketForm3;
    std::vector<Ref<EventGunTrialGachaBox>> gachaboxs;

    Ref<SceneObject> goInfoForm4;

    // EventGunTrial_Tickets.cpp
    void CorrectInforForm3();

    // EventGunTrial_Milestones.cpp
    static constexpr float SPEED_REWARD_SCROLL = 800;  ///< units a second

    /// The position of a form's list below; none for a form without milestones.
    static std::optional<std::size_t> GetRewardForm(MiniEventForm form);
    void DrawPrizesIfDue();
    void InitRankReward();
    void MakeRewardRows(MiniEventForm form);
    /// Shows the list of this form alone.
    void ShowRewardList(MiniEventForm form);
    void RemoveElemReward(MiniEventForm form, bool isClearToken);
    int GetMaxRewardIndexUnClaim(std::size_t form) const;
    Routine AutoScrollReward(std::size_t form);

    std::vector<Ref<Grid>> rankGrid;  ///< of form 1 and of form 2, as are the next three
    std::vector<Ref<ScrollView>> rankPanel;
    std::array<std::vector<Ref<EventGunTrialItem>>, 2> lsEventGunTrialItem;
    std::array<bool, 2> isInitReward{};
    Held<Template> objRewardItem;

    // EventGunTrial_Gacha.cpp
    std::vector<EventReward> curGachaRewards;
    GachaCounter curOpening;  ///< as it will be once the box is open

    // EventGunTrial_Battle.cpp
    Row<BattleConfig> DrawBattle() const;
    void StartTrialTarget(const BattleConfig& battle);
    void StartTrialZombie(const BattleConfig& battle);
    void StartTrialBullseye(const BattleConfig& battle);
    void UpdateCheatStatus();

    Ref<SceneObject> goCheat, goUseCheat;
    Ref<Label> lbcurmission;
    bool forcemission = false;
    int curforcemission = 0;
};

}  // namespace game
