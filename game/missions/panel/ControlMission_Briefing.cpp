#include "engine/core/Log.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Atlas.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/dev/FastPlay.hpp"
#include "game/missions/panel/ControlMission.hpp"
#include "game/missions/panel/ZombieWarning.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/widgets/TweenTextMatrix.hpp"

namespace game {
namespace {

/// By `BattleConfig::difficultInfo`, from 1.
constexpr std::array<std::string_view, 3> DifficultyTexts{"Difficulty [db9d00]EASY", "Difficulty [fa6500]MEDIUM",
                                                          "Difficulty [be0000]HARD"};
constexpr Vec2 ScenePictureSize{900, 178};
constexpr float ZombiePictureScale = 0.99f;
constexpr float EquipmentEnlargement = 1.421553f;

/// The battle that a developer has typed in; 0 for none.
int TypedBattle() {
    const Ref<FastPlay> cheats = Scenes::Existing<FastPlay>();
    return cheats ? cheats->missionID() : 0;
}

void ShowReward(Label& label, SceneObject& icon, int amount) {
    label.SetText(ZUtil::GetStringFormatNum(amount));
    label.Object().SetOn(amount > 0);
    icon.SetOn(amount > 0);
}

}  // namespace

// ---- The view of a map point

void ControlMission::ShowMapMissionInfo(int idMark) {
    curMissionSelect = 0;
    ShowMe();
    HideModeWidgets();

    const Ref<ZSystem> hub = ZSystem::instance();
    const MisssionInfo* point = hub->userData->dicMission.Find(idMark);
    if (!point) return Log::Error("idMark {} NOT FOUND", idMark);
    curMissionSelect = idMark;
    if (TurnToTypedTrial()) return ShowGunTrialMissionInfo();

    const MisssionInfo mission = TypedMissionOr(*point);
    const Row<BattleConfig> battle = hub->GetConfigByID(mission.battleInfoID);
    if (!battle) return;
    descript->SetText(MissionLine(mission.battleInfoID, ZUtil::GetString(battle->desID)));
    ShowBriefing(*battle, mission.idPosition);
}

bool ControlMission::TurnToTypedTrial() {
    const int typed = TypedBattle();
    if (typed == 0 || !FastPlay::instance()->isGunTrial) return false;
    if (typed > ConfigManager::instance()->configGunTrainBattle()->count()) return false;
    const Ref<ZSystem> hub = ZSystem::instance();
    hub->BackupTrialMissionId = std::exchange(hub->userData->MissionTrialId, typed);
    hub->missiontype = MissionType::Trial;
    return true;
}

MisssionInfo ControlMission::TypedMissionOr(MisssionInfo point) {
    const int typed = TypedBattle();
    if (typed == 0) return point;
    if (!ZSystem::instance()->GetConfigByID(typed)) {
        Log::Warning("{} NOT FOUND", typed);
        return point;
    }
    curMissionSelect = typed;
    return MisssionInfo(typed);
}

// ---- The blocks of a view

std::string ControlMission::MissionLine(int number, const std::string& objective) {
    return Fill(ZUtil::GetString("Mission {0}"), number) + " : " + objective;
}

void ControlMission::HideModeWidgets() {
    for (const Ref<SceneObject> block : {goRewardEndless, goEndlessHighScore, goEndlessStatus}) block->SetOn(false);
    ActiveEndlessCDN_UI(false);
    ActiveSniperCDN_UI(false);
}

void ControlMission::ShowBriefing(const BattleConfig& battle, int idPosition) {
    GunTrialTitle->Object().SetOn(false);
    if (battle.difficultInfo >= 1 && battle.difficultInfo <= DifficultyTexts.size())
        txtMissionDiff->SetText(DifficultyTexts[battle.difficultInfo - 1u]);
    ShowRewards(battle);
    ShowScene(idPosition);
    ShowZombieWarning(battle);
    lbRecommend->SetText("RECOMMEND:");
    ShowRecommendedGun(battle, 0);
    for (std::size_t star = 0; star < arrStarA.size(); ++star) arrStarA[star]->SetTreeOn(star < battle.suggestGunLevel);
    ReplayEffects();
}

void ControlMission::ShowRewards(const BattleConfig& battle) {
    ShowReward(*lbgoldReward, *goReward->Child("goldIcon"), battle.paymoney);
    ShowReward(*lbcashReward, *goReward->Child("cashIcon"), battle.gamemoney);
    dailyBonusOB->SetOn(battle.biasReward != 1);
    lbBonus->SetText(Fill("{0} x {1}", ZUtil::GetString("REWARD"), battle.biasReward));
}

void ControlMission::ShowScene(int idPosition) {
    const Row<PositionConfig> place = ConfigManager::instance()->configPosition()->GetConfigByID(idPosition);
    if (!place) return;
    title->SetText(Upper(ZUtil::GetString(place->nameIDAtPos)));
    const bool hasOwnPicture =
        ZSystem::instance()->missiontype == MissionType::Endless && picScene->GetAtlas()->Has(place->picAtPos);
    picScene->SetSpriteName(hasOwnPicture ? place->picAtPos : place->picAtPos + "0");
    picScene->SetSize(ScenePictureSize);
    picScene->Object().SetLocalRotation({});
}

void ControlMission::ShowZombieWarning(const BattleConfig& battle) {
    const std::vector<std::string> threats = SplitNonEmpty(GetPicZBShow(battle), ';');
    goWarning->SetTreeOn(!threats.empty());
    if (threats.empty()) return;

    const int drawn = ZSystem::instance()->random.Below(static_cast<int>(threats.size()));
    const std::string& threat = threats[static_cast<std::size_t>(drawn)];
    lbNameZB->SetText(threat == "TROLL" ? "Rozodiv" : threat);
    picZB2->Object().SetOn(threat == HatAndShield);
    picZB->SetSpriteName(threat == HatAndShield ? "Shield" : threat);

    if (!picZB->Look()) picZB->SetAtlas(GuiManager::instance()->uiAtlasZBInfoBattle);
    picZB->NaturalSize();
    const bool isEquipment = picZB->SpriteName() == "Shield" || picZB->SpriteName() == "Hat";
    picZB->Object().SetLocalScale(ZombiePictureScale * (isEquipment ? EquipmentEnlargement : 1));
}

void ControlMission::ShowRecommendedGun(const BattleConfig& battle, int skinIndex) {
    *DailyQuestManager::SuggestGunID = idGunRecommend = battle.suggestGun;
    lvGunRecommend = battle.suggestGunLevel;
    picGunRecommend->Show(idGunRecommend, skinIndex);
    RefreshBtnRecommend();
}

void ControlMission::ReplayEffects() {
    for (const Ref<WidgetTween> tween : Object().AllBelow<WidgetTween>(Which::Any)) tween->Restart();
    for (const Ref<TweenTextMatrix> reveal : Object().AllBelow<TweenTextMatrix>(Which::Active))
        reveal->PlayEffText(false);
}

}  // namespace game
