#include "game/shop/guns/ControlWeaponStarLevel.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/shop/guns/GunPicture.hpp"
#include "game/shop/skins/GunSkinManager.hpp"

namespace game {

void ControlWeaponStarLevel::Describe(ClassList<ControlWeaponStarLevel>& it) {
    FIELDS(Image, Name, NumOfStar, Star1, Star2, Star3);
}

void ControlWeaponStarLevel::SetWeapon(int gunId, int level, int skinIndex) {
    if (Image) Image->Show(gunId, skinIndex);
    if (Name) Name->SetText(ZUtil::GetString(GunSkinManager::GetNameID(gunId, 0)));

    const std::array stars{Star1, Star2, Star3};
    const bool isCounted = level > std::ssize(stars);
    int place = 0;
    for (const Ref<Sprite> star : stars) {
        star->Object().SetOn(!isCounted || place == 0);
        star->SetSpriteName(place++ < level ? starenable : stardisable);
    }
    NumOfStar->Object().SetOn(isCounted);
    NumOfStar->SetText("X" + ToText(level));
}

}  // namespace game
