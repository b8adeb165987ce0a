#include "game/ui/TabItem.hpp"

#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/ui/TabControl.hpp"

namespace game {

void TabItem::Describe(ClassList<TabItem>& it) {
    FIELDS(selected, icon, label);
    METHODS(OnTabClick);
}

void TabItem::OnTabClick() { tabcontrol->TabSelect(id); }

void TabItem::SetSelect(bool istrue) {
    const Colour tint = istrue ? Colour{1, 1, 1, 1} : Colour{0.65f, 0.65f, 0.65f, 1};
    selected->SetSpriteName(istrue ? "tab-choose" : "tab-normal");
    if (icon) icon->SetColour(tint);
    if (label) label->SetColour(tint);
}

}  // namespace game
