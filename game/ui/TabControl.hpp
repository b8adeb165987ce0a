#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "engine/scene/Signal.hpp"
#include "game/Game.hpp"

namespace game {

class TabItem;

/// A strip of tabs, one of them selected.
class TabControl : public Component {
public:
    std::vector<Ref<TabItem>> tabItems;
    int curTabId = 0;      ///< an index of `tabItems`; the template's is selected at the start
    Signal<> OnTabSelect;  ///< also when the same tab is selected again

    void TabSelect(int tabid);

    static void Describe(ClassList<TabControl>& it);

private:
    void OnStart() override;
};

}  // namespace game
