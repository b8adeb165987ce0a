#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/Gameplay.hpp"

namespace engine {
class Grid;
class Label;
class Particles;
class Sprite;
class Tween;
class WidgetTween;
}  // namespace engine

namespace game {

struct BattleOutcome;

/// The screen after a battle: a win or lose panel, then the body with counters and rewards, then the way to the map.
/// Every battle gets a fresh one. The battle is paid by `Settle` alone; all else here shows what that did.
///
/// Each section below is headed by its source file. Waits are seconds of real time, and end at once when
/// the player has tapped to skip them.
class ControlResult : public Component {
public:
    // ---- ControlResult.cpp: from the battle's end to the map --------------------------------------------------------

    Ref<SceneObject> goWin, goLos;  ///< each carries an alpha tween and a sound
    Ref<Label> lbWin, lbLose;
    Ref<Label> lbLoseReason;  ///< empty if the player died
    Ref<SceneObject> goMain;  ///< the body; carries an alpha tween
    Ref<Label> lbtitle, lbtitle_Shadow, lbtitle_Highlight;
    Ref<WidgetTween> resultEffectTweenScaleTitle, resultEffectTweenAlphaTitle;
    Ref<WidgetTween> resultEffectTweenPositionContent;  ///< shakes the body when the title lands
    Ref<Particles> resultEffectParticle;
    Ref<SceneObject> goBtnQuit;
    Ref<Label> lbBtnQuit;  ///< the prompt to continue
    Ref<Grid> btnList;
    Ref<SceneObject> goBtnShareFacebook, goBtnLeaderBoard;

    void Init() {}

    /// Opens it over the battle that has just ended. A second call does nothing.
    void ShowMe();

    /// Books, pays and saves all that is still owed: the battle, and a video that was watched. The body calls it, and
    /// so does every way of leaving; nothing is paid twice.
    void Settle();
    bool IsSettled() const { return outcome != nullptr; }

    /// A tap: it skips the waits, or closes the screen once the prompt is up. One within 0.5 s of the last is ignored.
    void OnCloseClick();
    void CompleteShowReward() { forceshowreward = true; }
    bool IsPromptShown() const;

    /// Leads back to the map. A second call does nothing.
    void Close();

    void Sharefacebook();
    void Leaderboard();

    static inline Static<int> gunpiece;  ///< skin pieces that the last battle's result granted

    static void Describe(ClassList<ControlResult>& it);

    // ---- ControlResult_Body.cpp: title and counters -----------------------------------------------------------------

    Ref<Label> lbMission;
    Ref<SceneObject> goWinEmblem, goLoseEmblem;
    Ref<SceneObject> goPartNote;  ///< says that only a part of the money is paid
    Ref<Grid> gridResultDetail;
    std::vector<Ref<SceneObject>> usualDetail, worldOpsDetail;  ///< what only the one body shows
    Ref<Label> lbKill, lbHeadShot, lbMultiKill;
    Ref<Label> lbWO_Kill, lbWO_HeadKill, lbWO_MultiKill;

    // The rank of a World Ops battle, and the chest that it earned.
    Ref<SceneObject> battleRankInfo, battleChestWin, battleChestLose, battleChestEffect;
    Ref<Sprite> battleRankIcon, battleChestIcon, battleChestEffect1, battleChestEffect2;

    // ---- ControlResult_Rewards.cpp: the two rows of rewards ---------------------------------------------------------

    Ref<SceneObject> luckyGO;        ///< holds both rows
    Ref<SceneObject> listBonusItem;  ///< the row of what dropped; carries a grid
    Ref<SceneObject> listLuckyItem;  ///< the row of all that was paid
    Ref<SceneObject> goNoReward;     ///< takes that row's place when it is empty

    /// The width of the row of all that was paid.
    float GetTotalResultSize() const;

    // ---- ControlResult_Video.cpp: twice the cash for a video --------------------------------------------------------

    Ref<SceneObject> goBtnVideo;  ///< may be none
    Ref<Label> lbx2Cash;

    /// The player asks for the video.
    void DoubleRewardClick();

    /// The video was watched to its end. It pays once, and only after a win.
    void DoubleReward();

    // ---- What the battle counts, by its older names here ------------------------------------------------------------

    static void ResetScore() { Gameplay::instance()->ResetScore(); }
    static int zombieKilled() { return Gameplay::instance()->zombieKilled; }
    static int headShots() { return Gameplay::instance()->headShots; }
    static int comboKillBonus() { return Gameplay::instance()->comboKillBonus; }
    static int headShotContinuously() { return Gameplay::instance()->headShotContinuously; }
    static int bonusZombieKilledByMod() { return Gameplay::instance()->bonusZombieKilledByMod; }
    static int bonusHeadShotsByMod() { return Gameplay::instance()->bonusHeadShotsByMod; }
    static const OrderedMap<int, int>& dicBulShtCo() { return Gameplay::instance()->dicBulShtCo; }

private:
    enum class Doubling { None, Owed, Paid };

    std::shared_ptr<BattleOutcome> outcome;  ///< none until the battle is settled
    bool isEndBattle = false;
    bool isClosing = false;
    bool forceshowreward = false;  ///< the player has tapped to skip
    double lasttimepressclose = 0;
    float shakeScreenTime = 0;

    // ControlResult.cpp
    void OnStart() override;
    void OnFrame() override;
    Routine OnCompleteAuto(float seconds);
    Routine Wait(float seconds);
    Routine ShowBtnQuit(float seconds);
    void FinishScaleTitle();
    void FinishHighlightTitle();
    void FinishHighlightTitle2();
    bool isShownWon = false;  ///< the panel, the title and the emblem are those of a win, as after some losses too

    // ControlResult_Body.cpp
    void ShowMainResult();
    void ShowWorldOpsResult();
    void OpenBody();
    void ShowRank();
    void ShowCounters(const std::vector<Ref<Label>>& labels);
    Routine CountLabelUp(float p, int numDes, Ref<Label> lbUI);
    Routine RunTweenScaleDelay(Ref<SceneObject> obj, float delay);
    Ref<Tween> tweenNum;  ///< the one count that runs

    // ControlResult_Rewards.cpp
    Routine CreateItemDrop(float time);
    Routine CreateTotalReward(float time);
    void ShowTotalAmounts();
    void ShowAmount(Ref<Label> label, int amount);
    void AlignListTotalReward(float space);
    float totalsize = 0;  ///< of the items in the row of all that was paid, without the gaps

    // ControlResult_Video.cpp
    void AdsCheckAfterResult(bool dCash, float timewaitbtnvideo);
    Routine ShowVideoBtn(float seconds);
    Routine GiveRewardForWatchingVideo(float seconds);
    void GiveAndDisplayForWatchingVideo();
    bool IsAdsDoubleCashAvailable = false;  ///< the video was offered
    bool IsWatchAdsDoubleCashes = false;    ///< the player asked for it
    Doubling doubling = Doubling::None;
};

}  // namespace game
