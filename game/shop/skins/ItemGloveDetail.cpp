#include "game/shop/skins/ItemGloveDetail.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/shop/skins/HandSkinRecord.hpp"

namespace game {

void ItemGloveDetail::Describe(ClassList<ItemGloveDetail>& it) {
    FIELDS(glovename, Detail, Hint, pic);
    METHODS(Hide);
}

void ItemGloveDetail::SetData(const HandSkinRecord& glove) {
    glovename->SetText(ZUtil::GetString(glove.nameID));
    Hint->SetText(ZUtil::GetString(glove.hintID));
    Detail->SetText(glove.GetDetailString());
    pic->SetSpriteName(glove.picName);
    pic->Object().SetOn(ZUtil::CheckAtlasGloveHaveSprite(pic));
    if (pic->Object().IsOn()) pic->NaturalSize();
}

}  // namespace game
