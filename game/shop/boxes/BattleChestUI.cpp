#include "game/shop/boxes/BattleChestUI.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Grid.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/hub/ZDefine.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/boxes/BattleChestSlot.hpp"
#include "game/shop/boxes/BattleChestUnlock.hpp"
#include "game/shop/boxes/LootBoxEntry.hpp"
#include "game/shop/boxes/LootBoxManager.hpp"
#include "game/shop/boxes/LootBoxOpeningUI.hpp"

namespace game {
namespace {

constexpr int WelcomeBoxId = 2;

void GiveWelcomeBox() {
    UserData& profile = LootBoxManager::data();
    const Row<KLootBox> box = ConfigManager::instance()->configKLootBox()->GetLootBox(WelcomeBoxId);
    if (!profile.FirstTimeLootBox || !box) return;
    LootBoxManager::AddLootBox(*box, true);
    profile.FirstTimeLootBox = false;
    ZSystem::instance()->SaveChange();
}

}  // namespace

void BattleChestUI::Describe(ClassList<BattleChestUI>& it) {
    FIELDS(battleChestUnlock, battleChestSlots, battleChestSlot_Template, shopEntry);
}

void BattleChestUI::OnEnable() {
    *instance = this;
    Refresh();
}

void BattleChestUI::Init() {
    GiveWelcomeBox();
    for (int slot = 0; slot < ZDefine::NUM_LOOT_BOX_SLOTS; ++slot) {
        const Ref<SceneObject> view = Scenes::Copy(battleChestSlot_Template, battleChestSlots->Object());
        view->name = Fill("{0}_{1}", battleChestSlot_Template->Root().name, slot);
        views.push_back(view->Get<BattleChestSlot>());
    }
    battleChestSlots->LayOut();
}

void BattleChestUI::Refresh() {
    if (views.empty()) Init();
    shopEntry->Refresh();
    LootBoxManager::ConvertUnknownBoxes();
    for (int slot = 0; const Ref<BattleChestSlot> view : views) view->Init(slot++);
}

void BattleChestUI::RefreshIfShown() {
    const Ref<BattleChestUI> bar = *instance;
    if (!bar || !bar->IsActive()) return;
    bar->Refresh();
    bar->battleChestUnlock->Hide();
}

void BattleChestUI::OpenSlot(int slot, bool forceOpen) {
    const Row<KLootBox> box = LootBoxManager::BoxIn(slot)->GetConfig();
    LootBoxOpeningUI::Show(box, LootBoxManager::OpenBox(slot, forceOpen), false, false);
    Refresh();
}

}  // namespace game
