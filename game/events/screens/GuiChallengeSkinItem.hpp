#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class TweenAlpha;
}  // namespace engine

namespace game {

class GuiChallengeCheatPiecePopup;
class GuiChallengeEvent;
class GunPicture;
struct WeaponSkinRecord;

/// A cell of the challenge screen: one skin, with its pieces and the challenge that gives them. A skin whose model is
/// not at hand is fetched when its turn comes in the screen's queue.
class GuiChallengeSkinItem : public Component {
public:
    int Index = 0;          ///< its place in the list
    int LevelUnlocked = 0;  ///< the level that opens its gun

    /// Fills the cell. Answers whether the skin is at hand.
    bool SetData(Ref<GuiChallengeEvent> challengeScreen, int index, Row<WeaponSkinRecord> skin, int levelUnlocked,
                 bool isSelected, bool isOpen, Ref<GuiChallengeCheatPiecePopup> editor);
    /// For a cell that is shown again. It fetches its skin at once.
    void UpdateInfo(bool isSelected, bool isOpen);
    void SetIndex(bool isSelected) { SelectedBorder->SetOn(isSelected); }

    bool IsOwner() const { return IsOwned(*SkinRecord); }
    bool IsDataDownloaded() const { return isdownloaded; }
    /// -1 for an empty cell.
    int GetGunID() const;

    /// Selects it, or tells that it is locked.
    void OnSkinItemClick();
    void OnBtnCheatClick();

    /// Whether the player has all pieces of a skin.
    static bool IsOwned(const WeaponSkinRecord& skin);

    static void Describe(ClassList<GuiChallengeSkinItem>& it);

private:
    void OnFrame() override;
    void ShowSkin();
    void ShowFacts(bool isSelected, bool isOpen);
    void Fetch();
    void OnFetched();
    void DownloadDataDone();

    Ref<GunPicture> Skin;
    Ref<SceneObject> Waiting, ErrorObj;
    Ref<Label> SkinName, SkinMission, SkinInfo;
    Ref<SceneObject> Check, SelectedBorder, goLocked;
    Ref<Label> lbLockedInfo;
    Ref<TweenAlpha> lbLockedInfoTween;
    Ref<SceneObject> btnCheatPiece;

    Ref<GuiChallengeEvent> screen;
    Ref<GuiChallengeCheatPiecePopup> cheatskinpopup;
    Row<WeaponSkinRecord> SkinRecord;
    bool isUnlocked = false;
    bool isdownloaded = false;
    bool requestDownloadSkin = false;  ///< it waits for its turn
    bool onDownloadingSkin = false;
};

}  // namespace game
