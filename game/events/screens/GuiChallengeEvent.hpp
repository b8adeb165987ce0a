#pragma once

#include <string>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/ChallengeDif.hpp"

namespace engine {
class Button;
class Grid;
class Label;
class ScrollView;
class Sprite;
class Template;
class Widget;
}  // namespace engine

namespace game {

class GuiChallengeCheatPiecePopup;
class GuiChallengePopupEvent;
class GuiChallengeSkinItem;
class GunPicture;
struct WeaponSkinRecord;

/// What forbids a challenge.
enum class ChallengeRequired { Ok = 1, OwnedGun, UpgradeGun };

/// The challenge mode: the player picks a skin, and fights for its pieces at a difficulty. While the mode is switched
/// off, the screen only tells how it will open.
class GuiChallengeEvent : public Component {
public:
    // These last for the whole run and are never saved. A cell is a place in the list of skins.
    static inline Static<int> CurrentIndex;                                   ///< the selected cell
    static inline Static<std::vector<Row<WeaponSkinRecord>>> SkinRecordList;  ///< by cell
    static inline Static<std::vector<ChallengeDif>> Difficulty{
        [] { return std::vector(4, ChallengeDif::Easy); }};                ///< by cell
    static inline Static<int> CurSkinIndex;                                ///< what the gun wore before its battle
    static inline Static<std::vector<std::string>> listSkinDownloadQueue;  ///< skins that are fetched one by one

    void Show();
    void Hide();

    // The three pages.
    void Init_Screen_Unlock();
    void Init_Screen_Skin();
    void Update_Screen_Skin();
    void Init_Screen_Difficulty();

    /// Selects a cell.
    void SetIndex(int index);
    /// Skins of guns up to this level are open; it rises with the skins that the player completes.
    int GetCurUnlockGunLevel() const;
    /// Whether the chosen challenge can be fought with the gun as it is.
    ChallengeRequired PlayChallengeRequire() const;

    void OnBtnExitClick();
    void OnBtnAcceptClick();
    void OnBtnEasyClick() { Choose(ChallengeDif::Easy); }
    void OnBtnNormalClick() { Choose(ChallengeDif::Normal); }
    void OnBtnHardClick() { Choose(ChallengeDif::Hard); }
    void OnBtnFightClick();
    void OnBtnOpenSkinDetailClick();
    void OnBtnCheatNextClick();
    void OnBtnCheatPreClick();

    /// Gives the challenge's gun back the skin that it wore before the battle.
    static void RestoreIndexInShop();
    /// Opens the shop's skin viewer on a challenge skin.
    static void OpenSkinInShop(const WeaponSkinRecord& skin);

    static void Describe(ClassList<GuiChallengeEvent>& it);

private:
    void OnFrame() override;

    // GuiChallengeEvent.cpp
    void ShowPage(Ref<SceneObject> page);
    void ReportResult();
    void AskForShop(int captionId, std::string yesLabel);

    // GuiChallengeEvent_Skins.cpp
    void AddCell(Row<WeaponSkinRecord> skin, int levelUnlock, int openLevel);
    std::vector<Ref<GuiChallengeSkinItem>> Cells() const;
    void ShowAccept();
    void FocusSelectMission();

    // GuiChallengeEvent_Difficulty.cpp
    void RefreshDiffScreen();
    void Choose(ChallengeDif difficulty);
    void SetDifficulty();
    void UpdateStarDiff(int stars);
    void StartBattle();

    static Row<WeaponSkinRecord> SelectedSkin();

    Ref<SceneObject> Screen_UnlockInfo, Screen_SelectSkin, Screen_SelectDifficulty;
    Ref<Label> UnlockInfo1, UnlockInfo2, ChallengeDescUnlock;

    Ref<ScrollView> view;
    Ref<Widget> rowFrame;
    Ref<Grid> SkinItemList;
    Ref<Template> SkinItemTemplate;
    Ref<Label> ChallengeDesc;
    Ref<Button> BtnAccept;

    std::vector<Ref<Button>> BtnDifficulties;  ///< from `Easy` on
    Ref<GunPicture> GunRequire, GunReward;
    Ref<Sprite> PicMap;
    Ref<Label> SelectDifficulty_Description, PieceReward;
    Ref<SceneObject> firstStar, secondStar, thirdStar, otherStar;
    Ref<Label> lbnumofstars;

    Ref<GuiChallengePopupEvent> GetPiecePopup;
    Ref<SceneObject> Cheat;  ///< the developers' buttons
    Ref<GuiChallengeCheatPiecePopup> cheatpiecepopup;

    bool initdone = false;  ///< the list of skins was made
};

}  // namespace game
