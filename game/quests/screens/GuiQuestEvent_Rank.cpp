#include <cmath>

#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigBasicGamePack.hpp"
#include "game/config/progress/ConfigLevelUp.hpp"
#include "game/config/progress/ConfigQuestMission.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/quests/QuestManager.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/quests/screens/GuiQuestItem.hpp"
#include "game/seasons/badges/RankIconControl.hpp"
#include "game/tutorial/UnlockItemControl.hpp"

namespace game {
namespace {

// The tween groups of the template.
constexpr int StripTween = 100;
constexpr int BarTweens = 101;

constexpr float StripStep = 300;
constexpr float LeastScaledValue = 1e-7f;

constexpr float SkullFlight = 0.25f;  ///< seconds
constexpr float SecondsBetweenSkulls = 0.125f;
constexpr float LandedScale = 0.5f;

/// May be none.
Row<QuestMissionRecord> QuestLevel(int level) {
    return ConfigManager::instance()->configQuestMission()->GetMissionRecord(level);
}

TweenPosition& StripOf(const SceneObject& screen) {
    for (const Ref<TweenPosition>& tween : screen.AllBelow<TweenPosition>(Which::Any))
        if (tween->group == StripTween) return *tween;
    throw std::logic_error("The quest screen has no strip of rewards");
}

void MoveStrip(TweenPosition& strip, const Vec3& from, const Vec3& to) {
    strip.from = from;
    strip.to = to;
    strip.Restart();
}

template <class Kind>
Ref<Kind> Fly(Ref<SceneObject> skull, const Vec3& from, const Vec3& to, float delay) {
    const Ref<Kind> tween = WidgetTween::Of<Kind>(skull, SkullFlight);
    tween->from = from;
    tween->to = to;
    tween->delay = delay;
    tween->Restart();
    return tween;
}

}  // namespace

// ---- The next rank

void GuiQuestEvent::RefreshInfo(int level) {
    curLevelShow = level;
    lbNumRank->SetText(ToText(level));
    ControlMap2D::instance()->rankIconController->InitIcon(level);
    HideTip();

    ZSystem& hub = *ZSystem::instance();
    if (const Row<QuestMissionRecord> mission = QuestLevel(hub.levelQuestMission()))
        lbNumNeed->SetText(ToText(mission->numberOfSkull));
    const bool isLastLevel = !QuestLevel(hub.levelQuestMission() + 1);
    goLockNextRank->SetOn(isLastLevel);
    if (isLastLevel) hub.isMaxRank = true;
    CurrSkullChange();

    ShowNextRankRewards(level + 1);
    ShowRankName(level);
}

void GuiQuestEvent::ShowNextRankRewards(int rank) {
    indexRewardControl = 0;
    const auto nextSlot = [this]() -> UnlockItemControl& {
        UnlockItemControl& slot = *listUnlockItemControl.at(static_cast<std::size_t>(indexRewardControl++));
        slot.Object().SetOn(true);
        return slot;
    };
    // A rank brings no gun: guns come with the regions.
    if (rank == DataPlayerDefault::Default_LevelGetArmor) nextSlot().ShowpArmor();
    if (const Row<LevelUpConfig> row = ConfigManager::instance()->configLevelUp()->GetConfigByLevel(rank)) {
        if (!row->iconName.empty() && row->boostNum != 0) {
            const Row<PackConfig> pack =
                ConfigManager::instance()->configBasicGamePack()->GetConfigByTypeA(row->boostID);
            nextSlot().ShowBoost(row->iconName, row->boostNum, pack ? ZUtil::GetString(pack->idText) : "unlock");
        }
        if (row->payMoney != 0) nextSlot().ShowpMoney("Icon_Gold3", row->payMoney);
        if (row->gameMoney != 0) nextSlot().ShowpMoney("Icon_Money3", row->gameMoney);
    }
    for (std::size_t i = static_cast<std::size_t>(indexRewardControl); i < listUnlockItemControl.size(); ++i)
        listUnlockItemControl[i]->Object().SetOn(false);

    overReward->SetOn(indexRewardControl == 0);
    tempPosShowIndex = 0;
    MoveStrip(StripOf(Object()), {}, {});
    if (indexRewardControl > 1) ShowUnlockArmor();
}

void GuiQuestEvent::ShowUnlockArmor() {
    if (indexRewardControl < 2) return;
    ++tempPosShowIndex;
    TweenPosition& strip = StripOf(Object());
    MoveStrip(strip, strip.to, {-StripStep * static_cast<float>(tempPosShowIndex % indexRewardControl), 0, 0});
}

void GuiQuestEvent::ShowRankName(int level) {
    const Row<ConfigLevelUp> ranks = ConfigManager::instance()->configLevelUp();
    const Row<LevelUpConfig> next = ranks->GetConfigByLevel(level + 1);
    std::string name = next ? ZUtil::GetString(next->idNameRank) : "";
    if (next && level + 1 > ranks->maxLevelConfig) name += " " + ToText(level - ranks->maxLevelConfig + 1);
    lbNameRank->SetText(Upper(name));
}

// ---- Skulls

void GuiQuestEvent::CurrSkullChange() {
    const ZSystem& hub = *ZSystem::instance();
    if (curLevelShow != hub.level()) return;
    lbNumCollected->SetText(ToText(hub.currSkull()));
    const Row<QuestMissionRecord> mission = QuestLevel(hub.levelQuestMission());
    if (!mission) return;

    const float before = progressBarSkull->GetValue();
    progressBarSkull->SetValue(static_cast<float>(hub.currSkull()) / static_cast<float>(mission->numberOfSkull));
    const float now = progressBarSkull->GetValue();
    for (const Ref<TweenScale> tween : Object().AllBelow<TweenScale>(Which::Any)) {
        if (tween->group != BarTweens) continue;
        tween->from = Vec3(now < LeastScaledValue ? 0 : before / now, 1, 1);
        tween->Restart();
    }
    ControlMap2D::instance()->UpdateLevelProgessBar();
}

void GuiQuestEvent::StartLevelUp() {
    if (!QuestManager::CanFinishLevel()) return;
    EndLevelUp();
    const Ref<SceneObject> skull = step3->Child("Icon1");
    const Vec3 target = step3->Child("back1")->LocalPosition();
    const int count = QuestLevel(ZSystem::instance()->levelQuestMission())->numberOfSkull;
    for (int i = 0; i < count; ++i) {
        const Ref<SceneObject> copy = Scenes::Copy(skull, step3);
        copy->SetLocalPosition(skull->LocalPosition());
        copy->SetLocalScale(skull->LocalScale());
        copy->SetOn(true);
        const Ref<Widget> picture = copy->Get<Widget>();
        picture->SetDepth(picture->Depth() + i + 1);
        flyingSkulls.push_back(copy);

        const float delay = static_cast<float>(count - i) * SecondsBetweenSkulls;
        Fly<TweenScale>(copy, Vec3(1), Vec3(LandedScale), delay);
        Fly<TweenPosition>(copy, copy->LocalPosition(), target, delay)->finished.Add(this, &GuiQuestEvent::LandSkull);
    }
}

/// The one that was made last lands first.
void GuiQuestEvent::LandSkull() {
    if (flyingSkulls.empty()) return;
    flyingSkulls.back()->Destroy();
    flyingSkulls.pop_back();
    if (!flyingSkulls.empty()) return;
    QuestManager::FinishQuest();
    QuestPanelUpdateReward();
    RefreshInfo(ZSystem::instance()->level());
}

void GuiQuestEvent::EndLevelUp() {
    for (const Ref<SceneObject> skull : flyingSkulls) skull->Destroy();
    flyingSkulls.clear();
}

void GuiQuestEvent::OnBtnCheatRankClick() {
    ZSystem& hub = *ZSystem::instance();
    if (const Row<QuestMissionRecord> mission = QuestLevel(hub.levelQuestMission()))
        hub.SetCurrSkull(mission->numberOfSkull);
    UpdateNumSkull();
}

}  // namespace game
