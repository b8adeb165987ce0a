#include "game/shop/skins/GlovePicture.hpp"

#include "engine/ui/Sprite.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/shop/skins/SkinBundles.hpp"

namespace game {
namespace {

constexpr std::string_view StandIn = "BareHands";

bool FitPicture(Sprite& icon, std::string_view name, float scale) {
    icon.SetSpriteName(name);
    if (!ZUtil::CheckAtlasGloveHaveSprite(icon)) return false;
    icon.NaturalSize();
    icon.Object().SetLocalScale(Vec3(scale));
    return true;
}

}  // namespace

void ShowGlovePicture(Ref<Sprite> icon, const std::string& glove, float scale) {
    if (FitPicture(*icon, glove, scale)) return;
    FitPicture(*icon, StandIn, scale);
    FetchSkin(glove, On(icon, [icon, glove, scale] {
                  const bool isAwaited = icon->SpriteName() == StandIn;  // the icon may show something else by now
                  if (isAwaited && ZSystem::IsSkinInCache(glove)) FitPicture(*icon, glove, scale);
              }));
}

}  // namespace game
