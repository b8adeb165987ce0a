#include "game/shop/mods/ModExchangePopup.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Button.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/shop/mods/ModExchange.hpp"
#include "game/shop/mods/ModLook.hpp"
#include "game/shop/mods/ModManager.hpp"
#include "game/shop/mods/ModRecord.hpp"
#include "game/shop/mods/TextIds.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {

void ModExchangePopup::Describe(ClassList<ModExchangePopup>& it) {
    FIELDS(modname, modlevel, modnum, point, modtrade, modicon, amoutselect, btnTrade);
    METHODS(Hide, ChooseModAmountChange, OnClickSelectAll, OnTradeClick);
}

void ModExchangePopup::Show(const ModInventory& stack) {
    modInventory = stack;
    const Row<ModRecord> mod = ModManager::RecordOf(stack.modID);
    Object().SetOn(true);
    ModLook::ShowIcon(modicon, *mod);
    modname->SetText(ZUtil::GetString(mod->NameId));
    modlevel->SetText(ModLook::LevelText(stack.level));
    modnum->SetText(fmt::format("x{}", stack.amount));
    amoutselect->SetValue(0);
    ChooseModAmountChange();
}

void ModExchangePopup::Hide() {
    numtrade = 0;
    Object().SetOn(false);
}

void ModExchangePopup::ChooseModAmountChange() {
    numtrade = Whole(amoutselect->GetValue() * static_cast<float>(modInventory.amount));
    UpdateSlideAmoutChoose();
}

void ModExchangePopup::OnClickSelectAll() {
    amoutselect->SetValue(1);
    ChooseModAmountChange();
}

void ModExchangePopup::UpdateSlideAmoutChoose() {
    const int points = ModManager::TradePointsFor(modInventory, numtrade);
    point->SetText(fmt::format("{}: {}", ZUtil::GetString(TextId::TradePoints), points));
    modtrade->SetText(ZUtil::ParseString(TextId::TradeSoMany, numtrade));
    btnTrade->SetOn(numtrade > 0);
}

void ModExchangePopup::OnTradeClick() {
    ModManager::Instance().Trade(modInventory, numtrade);
    Hide();
    GuiManager::instance()->modExchange()->ModInventoryChange();
}

}  // namespace game
