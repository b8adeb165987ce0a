#include "game/shop/boxes/BoxViews.hpp"

#include "engine/core/Text.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/config/offers/KLootBox.hpp"
#include "game/framework/ZUtil.hpp"

namespace game {

void ShowBoxSprite(Ref<Sprite> sprite, std::string_view name) {
    sprite->SetSpriteName(name);
    ZUtil::CheckAtlatHaveSprite(sprite);
}

void ShowBoxName(Label& label, const KLootBox& box) {
    label.SetText(box.name);  // which the label translates: the French for gold would be read as the English "or"
    label.SetColour(box.GetNameColor());
}

std::string ChestNameOf(const KLootBox& box) { return Upper(ZUtil::GetString(box.name + " CHEST")); }

std::string RewardCountOf(const KLootBox& box) {
    return box.numDropMin == box.numDropMax ? ToText(box.numDropMin) : Fill("{0}-{1}", box.numDropMin, box.numDropMax);
}

}  // namespace game
