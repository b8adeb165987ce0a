#include "engine/tween/Tween.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/sound/EffectID.hpp"
#include "game/hub/sound/SoundManager.hpp"
#include "game/missions/result/ControlResult.hpp"
#include "game/missions/result/RewardRules.hpp"
#include "game/missions/result/Settlement.hpp"

namespace game {
namespace {

// Seconds after the body has come up. Drops put the total off, and the video comes after the total.
constexpr float SecondsBetweenCounters = 0.5f;
constexpr float SecondsToFirstRow = 2;
constexpr float SecondsToSecondRow = 3;
constexpr float SecondsFromTotalToVideo = 0.5f;

constexpr float SecondsOfCount = 0.5f;

struct DetailLayout {
    Vec3 place;
    float rowHeight;
};
constexpr DetailLayout UsualDetails{{0, 0, 0}, 40};
constexpr DetailLayout WorldOpsDetails{{0, -15, 0}, 50};

constexpr std::string_view CompleteColour = "#f2ede2";
constexpr std::string_view FailedColour = "#e0503c";

/// By `KLootBox::Mode`.
constexpr std::string_view RANK_ICON[] = {"rankC", "rankB", "rankA"};

void ShowFromAnyAtlas(Ref<Sprite> sprite, std::string_view name) {
    sprite->SetSpriteName(name);
    ZUtil::CheckAtlatHaveSprite(sprite);
}

}  // namespace

void ControlResult::ShowMainResult() {
    OpenBody();
    ShowCounters({lbKill, lbHeadShot, lbMultiKill});
    const float secondsToTotal = outcome->drops.empty() ? SecondsToFirstRow : SecondsToSecondRow;
    Run(CreateItemDrop(SecondsToFirstRow));
    Run(CreateTotalReward(secondsToTotal));
    AdsCheckAfterResult(outcome->hasRow, secondsToTotal + SecondsFromTotalToVideo);
}

void ControlResult::ShowWorldOpsResult() {
    OpenBody();
    ShowCounters({lbWO_Kill, lbWO_HeadKill, lbWO_MultiKill});
    Run(CreateTotalReward(SecondsToFirstRow));
    AdsCheckAfterResult(false, SecondsToFirstRow + SecondsFromTotalToVideo);
    ShowRank();
}

void ControlResult::OpenBody() {
    goMain->SetOn(true);
    goMain->Get<TweenAlpha>()->Restart();
    goBtnQuit->SetOn(false);

    // What no one can win is over, as the panel before has said, and not complete.
    const bool isComplete = outcome->isWin || CanBeWon(outcome->kind);
    const std::string_view title = !isShownWon ? "MISSION FAILED" : isComplete ? "MISSION COMPLETE" : "Fight over";
    for (const Ref<Label> label : {lbtitle, lbtitle_Shadow, lbtitle_Highlight}) {
        label->SetText(title);
        label->Object().SetOn(label == lbtitle);
    }
    lbtitle->SetColour(ZUtil::HexToColor(isShownWon ? CompleteColour : FailedColour));
    lbMission->SetText(outcome->missionName);
    goWinEmblem->SetOn(isShownWon);
    goLoseEmblem->SetOn(!isShownWon);
    goPartNote->SetOn(!outcome->isWin && !outcome->isWorldOps && !outcome->paid.empty());

    for (const Ref<SceneObject> detail : usualDetail) detail->SetOn(!outcome->isWorldOps);
    for (const Ref<SceneObject> detail : worldOpsDetail) detail->SetOn(outcome->isWorldOps);
    const DetailLayout& layout = outcome->isWorldOps ? WorldOpsDetails : UsualDetails;
    gridResultDetail->Object().SetLocalPosition(layout.place);
    gridResultDetail->cellSize.y = layout.rowHeight;
    gridResultDetail->LayOut();
}

void ControlResult::ShowRank() {
    const Row<KLootBox> chest = outcome->chest;
    battleRankInfo->SetOn(true);
    battleRankIcon->SetSpriteName(RANK_ICON[static_cast<std::size_t>(outcome->curResultMode)]);
    battleChestWin->SetOn(static_cast<bool>(chest));
    battleChestLose->SetOn(!chest && outcome->curResultMode == KLootBox::Mode::Lose);
    if (!chest) return;

    ShowFromAnyAtlas(battleChestIcon, chest->iconSpriteName);
    battleChestEffect->SetOn(!chest->effectSpriteName.empty());
    ShowFromAnyAtlas(battleChestEffect1, chest->effectSpriteName);
    ShowFromAnyAtlas(battleChestEffect2, chest->effectSpriteName);
}

void ControlResult::ShowCounters(const std::vector<Ref<Label>>& labels) {
    for (std::size_t line = 0; line < labels.size(); ++line) {
        const float delay = SecondsBetweenCounters * static_cast<float>(line + 1);
        labels[line]->SetText("0");
        Run(CountLabelUp(delay, outcome->counters.at(line), labels[line]));
        Run(RunTweenScaleDelay(labels[line]->Object(), delay));
    }
}

Routine ControlResult::CountLabelUp(float p, int numDes, Ref<Label> lbUI) {
    co_await Wait(p);
    SoundManager::instance()->PlayAudio2D(EffectID::CountTick);
    Tween::Complete(tweenNum);
    // The share is tweened and not the number, whose last digits a float would lose.
    const auto show = [numDes, lbUI](float share) {
        lbUI->SetText(ZUtil::GetStringFormatNum(Whole(static_cast<double>(share) * numDes)));
    };
    show(0);
    tweenNum = Tween::Value(lbUI, 0, 1, SecondsOfCount, Unowned(show), {.onRealTime = true});
}

Routine ControlResult::RunTweenScaleDelay(Ref<SceneObject> obj, float delay) {
    const Ref<TweenScale> pop = obj->Get<TweenScale>();
    if (!pop) co_return;
    pop->Rewind();
    co_await Wait(delay);
    pop->Play();
}

}  // namespace game
