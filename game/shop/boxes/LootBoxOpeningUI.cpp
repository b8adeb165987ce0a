/*
 * Leads the player through the opening of a box in four steps: the box opens, a reward is
 * revealed, it stands still, and at the end all are shown together. `Show` settles the rewards and
 * saves before it touches the screen, and `Begin` then resets the screen and starts the stage.
 * From there control alternates: the stage reports that the box is open or a reward has come to
 * rest, and taps ask for the next reward or the result. `step` decides which of these calls count,
 * and late or early ones are dropped.
 */
#include "game/shop/boxes/LootBoxOpeningUI.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Guard.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ItemConfig.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/shop/boxes/BoxRewards.hpp"
#include "game/shop/boxes/BoxViews.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/LootBoxOpeningUI3D.hpp"
#include "game/shop/boxes/LootBoxShopUI.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/mods/ModItem.hpp"
#include "game/shop/mods/ModRecord.hpp"
#include "game/shop/mods/TextIds.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

// A tap that follows another within this time does not skip a reveal; see `Screen_OnClick`.
constexpr double DoubleTapSeconds = 0.1;
constexpr double ShortestResultSeconds = 1;
constexpr float ResultItemScale = 1.25f;
// A gap, the card and another gap, as `FillResult` lays them.
constexpr int CellsOfAGun = 3;
constexpr Vec3 InfoBesideMod{100, 142, 0}, InfoBesideDrone{130, 142, 0};

/// The stage lies behind all screens. The map is hidden by its panel, so that its routines go on.
void SwitchWorldMap(bool on) {
    const Ref<GuiManager> gui = GuiManager::instance();
    if (gui && gui->bigMap) gui->bigMap->Get<Panel>()->SetOn(on);
}

}  // namespace

void LootBoxOpeningUI::Describe(ClassList<LootBoxOpeningUI>& it) {
    FIELDS(title, modList, resultRoom, modItem_TempLate, gunItem, textContinue, black, goModInfo, modName, modLevel,
           modDes, tweenalpha);
    METHODS(Screen_OnClick);
}

void LootBoxOpeningUI::Show(int paymentId, bool forceDrone, bool forceGun) {
    Show(ConfigManager::instance()->configKLootBox()->GetLootBoxByPaymentId(paymentId), std::nullopt, forceDrone,
         forceGun);
}

void LootBoxOpeningUI::Show(Row<KLootBox> kLootBox, std::optional<std::vector<GameReward>> rewards, bool forceDrone,
                            bool forceGun) {
    if (!kLootBox) return;
    // The flags matter only for a box rolled here; rewards that are handed in are shown as they
    // are.
    if (!rewards) rewards = LootBoxManager::OpenLootbox(*kLootBox, forceDrone, forceGun);
    // Saved before any screen code runs, so that a failure in the show cannot cost the player the
    // rewards.
    ZSystem::instance()->SaveChange();

    const Ref<GuiManager> gui = GuiManager::instance();
    Guarded(gui, "opening a loot box", [&] { gui->lootBoxOpeningUI()->Begin(*kLootBox, std::move(*rewards)); });
}

void LootBoxOpeningUI::Begin(const KLootBox& box, std::vector<GameReward> rewards) {
    listRewards = std::move(rewards);
    curRewardIndex = 0;
    step = Step::BoxOpens;
    for (const Ref<SceneObject> part : {textContinue, black, goModInfo, ResultPanel()}) part->SetOn(false);
    title->SetText(ChestNameOf(box));
    title->SetColour(box.GetNameColor());
    // The cards are made now, while the result panel is hidden; `ShowResult` only has to fit and
    // fade them in.
    FillResult();

    const Ref<GuiManager> gui = GuiManager::instance();
    stage = gui->lootBoxOpening3D();
    stage->Show(box);
    gui->ShowShow(Object());
    SwitchWorldMap(false);
}

Ref<SceneObject> LootBoxOpeningUI::ResultPanel() const { return modList->Object().Parent(); }

void LootBoxOpeningUI::FillResult() {
    SceneObject& grid = modList->Object();
    // The grid still holds the cards and gaps of the box shown before.
    for (const Ref<SceneObject> cell : grid.Children()) cell->Destroy();
    for (const GameReward& reward : listRewards) {
        // A gun's card is wider than a cell, so a gap on each side keeps its neighbours off. One
        // gun and two mods make 5 cells, and `FitResult` counts them that way.
        if (const Row<ItemConfig> gun = GunOf(reward)) {
            Scenes::Make("Gap", grid);
            const Ref<SceneObject> card = Scenes::Copy(gunItem, grid);
            card->Below<GunPicture>(Which::Any)->Show(gun->idItem);
            card->Below<Label>(Which::Any)->SetText(ZUtil::GetString(gun->idName));
            Scenes::Make("Gap", grid);
        } else {
            const Ref<SceneObject> card = Scenes::Copy(modItem_TempLate, grid);
            card->SetLocalScale(ResultItemScale);
            card->Get<ModItem>()->ShowInLootBox(reward.rewardId, reward.amount);
        }
    }
}

/// Takes the number of lines at which the cards are largest, and centres them.
void LootBoxOpeningUI::FitResult() {
    constexpr float LargestScale = 1.5f;
    SceneObject& grid = modList->Object();
    const int cells = std::max(grid.ChildCount(), 1);
    float bestScale = 0;
    for (int lines = 1; lines <= cells; ++lines) {
        // The cells divided by the lines, rounded up, but not narrower than a gun with its gaps.
        // Seven cells give 4 columns on 2 lines and 3 columns on 3 lines; on 7 lines the 1 is
        // raised to 3.
        const int columns = std::max((cells + lines - 1) / lines, std::min(cells, CellsOfAGun));
        const Vec2 size = Vec2(columns, lines) * modList->cellSize;
        const Vec2 fit = resultRoom->Size() / size;
        const float scale = std::min({fit.x, fit.y, LargestScale});
        // On a tie the smaller number of lines stays.
        if (scale <= bestScale) continue;

        bestScale = scale;
        // The grid's position is that of its first cell's centre, so it moves left and up by half
        // the span between the outer cells. Four columns of width 100 at scale 1 span 300 between
        // centres, which puts the first 150 to the left.
        const Vec2 toFirstCell = (size - modList->cellSize) * scale / 2.0f;
        modList->cellsPerLine = columns;
        grid.SetLocalScale(scale);
        grid.SetLocalPosition({-toFirstCell.x, toFirstCell.y, 0});
    }
    // Only now, since `cellsPerLine` may have changed several times in the loop.
    modList->LayOut();
}

void LootBoxOpeningUI::ReadyForShowItem() {
    textContinue->SetOn(true);
    ShowItemStart();
}

void LootBoxOpeningUI::ShowItemStart() {
    // Ends the show after the last reward, and at once for a box that gave none.
    if (curRewardIndex >= listRewards.size()) return ShowResult();
    step = Step::Revealing;
    goModInfo->SetOn(false);
    stage->ShowItem(listRewards[curRewardIndex]);
}

void LootBoxOpeningUI::ShowItemDone() {
    // A tap may have skipped to the result while the reveal was still playing; its end must then
    // neither advance the index nor bring the info back.
    if (step != Step::Revealing) return;
    step = Step::Revealed;
    // The index moves on here and not at the tap, so from now on it names the next reward.
    ShowModInfo(listRewards[curRewardIndex++]);
}

void LootBoxOpeningUI::ShowModInfo(const GameReward& reward) {
    const Row<ModRecord> mod = ModOf(reward);
    // A gun has no info, and `ShowItemStart` has already switched off that of the reward before.
    if (!mod) return;
    goModInfo->SetOn(true);
    goModInfo->SetLocalPosition(mod->IsDrone() ? InfoBesideDrone : InfoBesideMod);
    WidgetTween::RestartBelow(goModInfo, 0);
    modName->SetText(ZUtil::GetString(mod->NameId));
    modLevel->SetText(ZUtil::GetString("LEVEL") + " " + ToText(reward.amount));
    modDes->SetText(ZUtil::GetString(mod->IsUpgradeable() ? TextId::ModIsUpgradeable : TextId::ModIsLimitedTime));
}

void LootBoxOpeningUI::Screen_OnClick() {
    // Nothing can be skipped until the stage calls `ReadyForShowItem`.
    if (step == Step::BoxOpens) return;
    const double now = Clock::GameTime();
    // The time is noted whatever the step, so the tap that starts a reveal counts as the first of
    // a pair. After a start at 10.00 s, a tap at 10.05 is ignored, and one at 10.30 skips to the
    // result.
    const bool isDoubleTap = now - std::exchange(lasttimetouch, now) <= DoubleTapSeconds;
    if (step == Step::Revealed) return ShowItemStart();
    if (step == Step::Revealing && !isDoubleTap) return ShowResult();
    if (step == Step::Result && now > timeendresult) Hide();
}

void LootBoxOpeningUI::ShowResult() {
    step = Step::Result;
    // Keeps a tap meant to skip a reveal from closing the result before it is seen.
    timeendresult = Clock::GameTime() + ShortestResultSeconds;
    stage->ShowResult();
    black->SetOn(true);
    goModInfo->SetOn(false);
    ResultPanel()->SetOn(true);
    FitResult();
    tweenalpha->Restart();
}

void LootBoxOpeningUI::Hide() {
    const Ref<GuiManager> gui = GuiManager::instance();
    gui->HideHide(Object());
    // The roll may have moved the counts towards the sure drone and gun, which an open shop still
    // shows as they were.
    if (!gui->IsScreenActive(ScreenId::lootBoxShopUI)) return;
    gui->lootBoxShopUI()->RefreshDroneBoxInfo();
    gui->lootBoxShopUI()->RefreshForceGetGunInfo();
}

/// Here and not in `Hide`, since the history of dialogs can switch the screen off too.
void LootBoxOpeningUI::OnDisable() {
    if (stage) stage->Hide();
    SwitchWorldMap(true);
    // Should the screen come back from the history, there is only the result left to show.
    if (step != Step::Result && stage && !Scenes::IsClosing()) {
        // If the screen went off while the box was still opening, `ReadyForShowItem` has not
        // switched this on.
        textContinue->SetOn(true);
        ShowResult();
    }
}

}  // namespace game
