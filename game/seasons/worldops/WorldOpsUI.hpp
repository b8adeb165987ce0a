#pragma once

#include "engine/scene/Template.hpp"
#include "game/seasons/SeasonScreen.hpp"

namespace engine {
class Grid;
class ScrollView;
}  // namespace engine

namespace game {

class BattleRequireItem;
class GunPicture;
struct WorldOpsDifficulty;

/// The World Ops screen: the player chooses a difficulty, takes a gun that it allows, and plays. The first tab has the
/// chests that battles bring.
class WorldOpsUI : public SeasonScreen {
public:
    /// Its tabs. `Total` stands for the one that was open last.
    enum class RankingType { Chest, Global, Personal, Squad, Total };

    static bool& isLoginWorldOps();  ///< `Season::isLoggedIn`

    /// For those that only read it: none until it is made.
    static Ref<WorldOpsUI> IfMade() { return *made; }

    RegionMissionType Kind() const override { return RegionMissionType::WorldOps; }
    void Show(RankingType tabIndex);
    void OpenAfterLogin() override;
    void AlmostReadyToPlay() override;

    void DiffNext() { ChooseDiff(1); }
    void DiffPre() { ChooseDiff(-1); }
    /// A gun that falls short leads to the popup that says so.
    void OnPlay();
    void SetMods_OnClick();
    void ChestOnClick() { SetRankingTab(RankingType::Chest); }
    void GlobalRankingOnClick() { SetRankingTab(RankingType::Global); }
    void PersonalRankingOnClick() { SetRankingTab(RankingType::Personal); }
    void SquadRankingOnClick() { SetRankingTab(RankingType::Squad); }

    // ---- WorldOpsUI_Requirements.cpp: what the difficulty asks of the equipped gun ----------------------------------

    bool RequiredGunOK() const;
    bool RequiredDamageOK() const;
    void ChangeGunRequirement();
    void RequiredGunOnClick();
    void RequiredDamageOnClick();

    /// Names the guns that will do, and offers to equip one that the player owns.
    void ShowGunListPopup();
    void CloseGunListPopup() { gunListPopup->SetOn(false); }
    void EquipGunOnClick();
    void WeaponShopOnClick();

    void ShowDamageWarningPopup();
    void CloseDamageWarningPopup() { damWarningPopup->SetOn(false); }
    void UpgradeGunOnClick();

    static void Describe(ClassList<WorldOpsUI>& it);

private:
    static constexpr int NoGun = -1;

    void OnCreate() override;
    void Fill() override;
    void Refresh() override;
    void CloseOverlays() override;
    void SetRankingTab(RankingType tab) { SetTab(static_cast<int>(tab)); }
    void ChooseDiff(int step);
    void ChangeDiff();
    void OnPlayOk();

    static const WorldOpsDifficulty& Difficulty();
    void ShowRequiredGuns();
    void SuggestGunOfClass();

    Ref<Label> diffname, rewardADN;  ///< the difficulty's name, and the score that wins its battles
    Ref<GunPicture> gunPicture;      ///< the equipped gun
    Ref<Label> gunName;

    Ref<SceneObject> mixRequiredItem;  ///< in place of the gun's row, where only listed guns will do
    Ref<BattleRequireItem> gunRequiredItem, damRequiredItem;

    Ref<SceneObject> gunListPopup;
    Ref<BattleRequireItem> gunRequiredItem2;  ///< shown where any gun of a class will do
    Ref<ScrollView> gunRequiredList2;         ///< shown where only listed guns will
    Held<Template> gunItem;                   ///< a card of that list
    Ref<Grid> buttonList;
    Ref<SceneObject> equipButton;
    Ref<Label> equipButton_Text;
    int suggestedGunId = NoGun;  ///< what the equip button equips

    Ref<SceneObject> damWarningPopup;
    Ref<BattleRequireItem> damRequiredItem2;

    static inline Static<Ref<WorldOpsUI>> made;
};

}  // namespace game
