#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/BattleConfig.hpp"
#include "game/config/battle/ConfigBattle.hpp"
#include "game/config/battle/ConfigChallengeMode.hpp"
#include "game/config/battle/ConfigPosition.hpp"
#include "game/events/screens/GuiChallengeEvent.hpp"
#include "game/events/screens/TextIds.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/StartBattleNotification.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/social/SocialCaptureManager.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {

void GuiChallengeEvent::Init_Screen_Difficulty() {
    const Row<WeaponSkinRecord> skin = SelectedSkin();
    ZSystem& hub = *ZSystem::instance();
    const int gunId = ZSystem::GetGunID(skin->picName);
    hub.curChallengeSelect = hub.GetCurrentChallengeMissionId(gunId);
    ShowPage(Screen_SelectDifficulty);
    SetDifficulty();
    GunRequire->Show(gunId);
    GunReward->Show(gunId, skin->index);
    RefreshDiffScreen();
}

void GuiChallengeEvent::RefreshDiffScreen() {
    const ZSystem& hub = *ZSystem::instance();
    const Ref<ConfigManager> tables = ConfigManager::instance();
    const Row<ConfigChallengeModeRecord> challenge = hub.GetCurChallenge();
    const Row<BattleConfig> battle = tables->configBattleChallengeMode()->GetConfigByID(challenge->battleid);
    const Row<PositionConfig> place = battle ? tables->configPosition()->GetConfigByID(battle->idPosition) : nullptr;
    PicMap->SetSpriteName(place ? place->picAtPos + "0" : "");

    std::string objective = hub.GetChallengeMissionDes(challenge->gunid);
    if (hub.isUseCheat) objective += " (Challenge " + ToText(challenge->ID) + ")";
    SelectDifficulty_Description->SetText(objective);
}

void GuiChallengeEvent::Choose(ChallengeDif difficulty) {
    Difficulty->at(static_cast<std::size_t>(*CurrentIndex)) = difficulty;
    SetDifficulty();
}

void GuiChallengeEvent::SetDifficulty() {
    ZSystem& hub = *ZSystem::instance();
    const ChallengeDif chosen = Difficulty->at(static_cast<std::size_t>(*CurrentIndex));
    int difficulty = static_cast<int>(ChallengeDif::Easy);
    for (const Ref<Button> button : BtnDifficulties) SwitchButton(*button, chosen != ChallengeDif{difficulty++});
    UpdateStarDiff(hub.GetDiffStar(chosen));
    PieceReward->SetText(ToText(hub.GetCurPieceNum(chosen)) + " x");
    hub.curChallengeDiffSelect = chosen;
}

/// Up to three stars are shown one by one, more as a number with one star.
void GuiChallengeEvent::UpdateStarDiff(int stars) {
    constexpr int MostShown = 3;
    const bool isCounted = stars < 0 || stars > MostShown;
    firstStar->SetOn(!isCounted && stars >= 1);
    secondStar->SetOn(!isCounted && stars >= 2);
    thirdStar->SetOn(!isCounted && stars >= MostShown);
    otherStar->SetOn(isCounted);
    lbnumofstars->Object().SetOn(isCounted);
    if (isCounted) lbnumofstars->SetText(ToText(stars) + " x");
}

ChallengeRequired GuiChallengeEvent::PlayChallengeRequire() const {
    const ZSystem& hub = *ZSystem::instance();
    const int gunId = hub.GetCurChallenge()->gunid;
    if (!hub.userData->inventory.Has(gunId)) return ChallengeRequired::OwnedGun;
    const bool isStrongEnough = ZUtil::GetLevelItem(gunId) >= hub.GetDiffStar(hub.curChallengeDiffSelect);
    return isStrongEnough ? ChallengeRequired::Ok : ChallengeRequired::UpgradeGun;
}

void GuiChallengeEvent::OnBtnFightClick() {
    switch (PlayChallengeRequire()) {
    case ChallengeRequired::Ok: return StartBattle();
    case ChallengeRequired::OwnedGun: return AskForShop(TextId::ChallengeNeedsGun, "WEAPON SHOP");
    case ChallengeRequired::UpgradeGun: return AskForShop(TextId::ChallengeNeedsStars, "UPGRADE");
    }
}

void GuiChallengeEvent::StartBattle() {
    ZSystem& hub = *ZSystem::instance();
    const Row<WeaponSkinRecord> skin = SelectedSkin();
    // The battle is fought with the gun's own look, until `RestoreIndexInShop`.
    *CurSkinIndex = std::exchange(hub.userData->gunSkinData[skin->picName].CurrentIndex, 0);
    *ZSystem::currentSkinRecord = skin;
    hub.missiontype = MissionType::Challenge;
    Hide();
    hub.Get<StartBattleNotification>()->ShowMe();
    SocialCaptureManager::ReInit();
    hub.playedChallengeModeCounterPerday = Add(hub.playedChallengeModeCounterPerday, 1);
    hub.IncreaseTrackingTotalChallengePlayedCounter(1);
}

void GuiChallengeEvent::OnBtnOpenSkinDetailClick() { OpenSkinInShop(*SelectedSkin()); }

void GuiChallengeEvent::OnBtnCheatNextClick() {
    ZSystem& hub = *ZSystem::instance();
    hub.CheatNextChallengeMission(hub.GetCurChallenge()->gunid);
    RefreshDiffScreen();
}

void GuiChallengeEvent::OnBtnCheatPreClick() {
    ZSystem& hub = *ZSystem::instance();
    hub.CheatPreChallengeMission(hub.GetCurChallenge()->gunid);
    RefreshDiffScreen();
}

}  // namespace game
