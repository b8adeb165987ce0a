#include "game/missions/equip/GunSlotView.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "game/battle/player/OverHeatUIControl.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/GunSkinManager.hpp"
#include "game/ui/ScreenLayout.hpp"

namespace game {
namespace {

constexpr int MostStarsDrawn = 3;
constexpr Colour NoBulletsColour{1, 0, 0, 1};

}  // namespace

void GunSlotView::Describe(ClassList<GunSlotView>& it) {
    FIELDS(picture, lbName, lbBullets, arrStarA, goStarD, txtX, countStarAdd, overHeat);
}

void GunSlotView::Show(int slot) {
    const Row<UpgradeWeaponRecord> gun = ZSystem::instance()->GetCurEquipedGun(slot);
    const bool isKnown = gun && ConfigManager::instance()->configItem()->GetConfigByID(gun->idItem);
    Object().SetLocalScale(isKnown ? 1.f : 0.f);
    if (!isKnown) return;

    const int skin = GunSkinManager::WornSkinIndex(gun->idItem);
    picture->Show(gun->idItem, skin);
    lbName->SetText(ZUtil::GetString(GunSkinManager::GetNameID(gun->idItem, skin)));
    ShowBullets(ZSystem::GetCurBulletGun(gun->idItem), gun->clipSize());
    ShowLevel(ZUtil::GetLevelItem(gun->idItem));
    overHeat->SetData(gun->idItem);
}

void GunSlotView::ShowBullets(int bullets, int clipSize) {
    const int loaded = std::min(bullets, clipSize);
    lbBullets->SetText(Fill("{0}/{1}", loaded, bullets - loaded));
    lbBullets->SetColour(bullets == 0 ? NoBulletsColour : Colour());
}

void GunSlotView::ShowLevel(int level) {
    const bool isCounted = level > MostStarsDrawn;
    txtX->SetText(isCounted ? "X" : "");
    countStarAdd->SetText(isCounted ? ToText(level) : "");
    ShowByTurning(*goStarD, !isCounted);
    int starsLeft = isCounted ? 1 : level;
    for (const Ref<SceneObject> star : arrStarA) ShowByTurning(*star, starsLeft-- > 0);
}

}  // namespace game
