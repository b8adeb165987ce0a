#include "game/battle/popups/GuiHandSkinInfo.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/popups/TextIds.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigHandSkin.hpp"
#include "game/events/EventStatics.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/shop/skins/HandSkinRecord.hpp"
#include "game/ui/PopupController.hpp"

namespace game {

void GuiHandSkinInfo::Describe(ClassList<GuiHandSkinInfo>& it) {
    FIELDS(_BaseDialog, txtBtnOK, txtTitle, txtDes1, txtDes2, txtGunInfo, iconHand);
    METHODS(OnBtnOk);
}

void GuiHandSkinInfo::Show(bool isHandSkin) {
    if (!std::exchange(isLoadDataUI, true)) LoadPicture();
    _BaseDialog->SetOn(true);
    UpdateText(isHandSkin);
}

void GuiHandSkinInfo::LoadPicture() {
    const std::string& glove = *EventStatics::eventGlove;
    iconHand->SetSpriteName(glove);
    if (FitPicture()) return;
    const Ref<ZSystem> hub = ZSystem::instance();
    if (hub->isNetworkAvailable() || DownloadManager::Instance()->IsBundleCached(BundleFile(glove)))
        hub->RequestDownloadSkinFromCDN(glove, On(this, [this] { FitPicture(); }), nullptr);
}

bool GuiHandSkinInfo::FitPicture() {
    constexpr Vec3 PictureScale{0.7f, 0.7f, 1};
    if (!ZUtil::CheckAtlasGloveHaveSprite(iconHand)) return false;
    iconHand->NaturalSize();
    iconHand->Object().SetLocalScale(PictureScale);
    return true;
}

void GuiHandSkinInfo::UpdateText(bool isHandSkin) {
    constexpr Colour White, Red{1, 0, 0};
    txtBtnOK->SetText("OK");
    txtDes2->SetText(ZUtil::GetString(isHandSkin ? TextId::EventGloveOwned : TextId::EventGloveMissing));
    txtDes2->SetColour(isHandSkin ? White : Red);

    const Row<HandSkinRecord> glove =
        ConfigManager::instance()->configHandSkin()->GetConfigByName(*EventStatics::eventGlove);
    txtTitle->SetText(glove ? ZUtil::GetString(glove->nameID) : "");
    txtDes1->SetText(glove ? ZUtil::GetString(glove->hintID) : "");
    txtGunInfo->SetText(glove ? glove->GetDetailString() : "");
}

void GuiHandSkinInfo::Hide() {
    _BaseDialog->SetOn(false);
    PopupController::Instance()->Pop();
}

}  // namespace game
