#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class TextInput;
}  // namespace engine

namespace game {

class GuiChallengeEvent;
class GunPicture;
struct WeaponSkinRecord;

/// Lets developers set how many pieces of a skin the player has.
class GuiChallengeCheatPiecePopup : public Component {
public:
    void Show(Ref<GuiChallengeEvent> screen, WeaponSkinRecord& record);
    /// Takes the typed number; what is no number changes nothing.
    void OnBtnApplyClick();
    void OnBtnExitClick();

    static void Describe(ClassList<GuiChallengeCheatPiecePopup>& it);

private:
    void ShowPieces();

    Ref<GunPicture> skin;
    Ref<Label> numofpiece;
    Ref<TextInput> inputpiece;

    Ref<GuiChallengeEvent> guichallenge;
    Row<WeaponSkinRecord> edited;
};

}  // namespace game
