#include "game/tutorial/UnlockItemControl.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/tutorial/UnlockPicture.hpp"

namespace game {
namespace {

constexpr Vec2 ArmourSize{200, 200};

}  // namespace

void UnlockItemControl::Describe(ClassList<UnlockItemControl>& it) { FIELDS(iconGun, iconItem, lbNum, lbInfo, lbX); }

void UnlockItemControl::ShowGun(std::string_view picture) { ShowLarge(picture, "Unlock gun"); }

void UnlockItemControl::ShowpArmor() {
    ShowLarge("Armor_1", "Unlock armor");
    iconGun->SetSize(ArmourSize);
}

void UnlockItemControl::ShowBoost(std::string_view picture, int amount, std::string_view caption) {
    ShowItem(picture, amount, caption, "x");
}

void UnlockItemControl::ShowpMoney(std::string_view picture, int amount) { ShowItem(picture, amount, "", ""); }

void UnlockItemControl::ShowLarge(std::string_view picture, std::string_view caption) {
    iconGun->Object().SetTreeOn(true);
    iconItem->Object().SetOn(false);
    ShowUnlockPicture(iconGun, picture);
    lbInfo->SetText(caption);
    lbNum->SetText("");
    lbX->SetText("");
}

void UnlockItemControl::ShowItem(std::string_view picture, int amount, std::string_view caption,
                                 std::string_view times) {
    iconGun->Object().SetOn(false);
    iconItem->Object().SetOn(true);
    ShowUnlockPicture(iconItem, picture);
    lbInfo->SetText(caption);
    lbNum->SetText(ToText(amount));
    lbX->SetText(times);
}

}  // namespace game
