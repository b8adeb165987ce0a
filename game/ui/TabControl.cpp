#include "game/ui/TabControl.hpp"

#include "game/ui/TabItem.hpp"

namespace game {

void TabControl::Describe(ClassList<TabControl>& it) {
    FIELDS(tabItems, curTabId, OnTabSelect);
    METHODS(TabSelect);
}

void TabControl::OnStart() {
    for (int index = 0; const Ref<TabItem> item : tabItems) {
        item->id = index++;
        item->tabcontrol = this;
        item->SetDeselect();
    }
    TabSelect(curTabId);
}

void TabControl::TabSelect(int tabid) {
    const Ref<TabItem> chosen = tabItems.at(static_cast<std::size_t>(tabid));
    tabItems.at(static_cast<std::size_t>(curTabId))->SetDeselect();
    curTabId = tabid;
    chosen->SetSelect();
    OnTabSelect.Raise();
}

}  // namespace game
