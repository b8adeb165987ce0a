#include "game/events/screens/GuiChallengeCheatPiecePopup.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TextInput.hpp"
#include "game/events/screens/GuiChallengeEvent.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/WeaponSkinRecord.hpp"

namespace game {

void GuiChallengeCheatPiecePopup::Describe(ClassList<GuiChallengeCheatPiecePopup>& it) {
    FIELDS(skin, numofpiece, inputpiece);
    METHODS(OnBtnApplyClick, OnBtnExitClick);
}

void GuiChallengeCheatPiecePopup::Show(Ref<GuiChallengeEvent> screen, WeaponSkinRecord& record) {
    guichallenge = screen;
    edited = record;
    Object().SetOn(true);
    skin->Show(ZSystem::GetGunID(record.picName), record.index);
    ShowPieces();
}

void GuiChallengeCheatPiecePopup::ShowPieces() {
    const SkinData& skins = Profile().gunSkinData[edited->picName];
    numofpiece->SetText(Fill("{0}/{1}", skins.GetPart(edited->index), edited->numOfPart));
}

void GuiChallengeCheatPiecePopup::OnBtnApplyClick() {
    const std::optional<int> pieces = ParseWhole(inputpiece->Text());
    if (!pieces) return;
    Profile().gunSkinData[edited->picName].SetPart(edited->index, *pieces);
    ShowPieces();
}

void GuiChallengeCheatPiecePopup::OnBtnExitClick() {
    Object().SetOn(false);
    guichallenge->Update_Screen_Skin();
}

}  // namespace game
