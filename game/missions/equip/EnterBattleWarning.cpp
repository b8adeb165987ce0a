#include "game/missions/equip/EnterBattleWarning.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/missions/equip/BattleEquip.hpp"
#include "game/missions/equip/TextIds.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/ui/TextIds.hpp"

namespace game {

void EnterBattleWarning::Describe(ClassList<EnterBattleWarning>& it) {
    FIELDS(lbTitle, lbCaption, lbYes, lbNo);
    METHODS(OnBtnYes, OnBtnNo, OnBtnBack, OnBtnBackOnly);
}

void EnterBattleWarning::Show(int gunToUpgrade) {
    gunid = gunToUpgrade;
    Open(WarningType::Power, TextId::GunIsTooWeak, ZUtil::GetString(TextId::PlayAnyway),
         ZUtil::GetString("Upgrade gun"));
}

void EnterBattleWarning::ShowWarningDownload() {
    Open(WarningType::Download, TextId::EventIsStillDownloading, "NO", "YES");
}

void EnterBattleWarning::Open(WarningType warning, int captionId, const std::string& yes, const std::string& no) {
    warningtype = warning;
    Object().SetOn(true);
    lbTitle->SetText(ZUtil::GetString(TextId::WarningTitle));
    lbCaption->SetText(ZUtil::GetString(captionId));
    lbYes->SetText(yes);
    lbNo->SetText(no);
}

void EnterBattleWarning::OnBtnYes() {
    Hide();
    if (warningtype == WarningType::Power) BattleEquip::EnterBattle();
}

void EnterBattleWarning::OnBtnNo() {
    Hide();
    if (warningtype == WarningType::Download) return BattleEquip::EnterBattle();
    ControlShop::ShowShop(gunid, false, false);
}

}  // namespace game
