#include "engine/ui/Atlas.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

/// Gives the sprite this atlas, if there is one, and answers whether its atlas now holds its name.
bool TryAtlas(Sprite& sprite, Ref<Atlas> atlas) {
    if (atlas) sprite.SetAtlas(atlas);
    return sprite.Look() != nullptr;
}

/// The running event's own atlas comes before all others.
bool TryEventAtlas(Sprite& sprite) {
    const Ref<Atlas> atlas = *BundleUtil::eventAtlas;
    if (!atlas || !atlas->Has(sprite.SpriteName())) return false;
    const Ref<LazyEventController> events = ZSystem::instance()->lazyEventController;
    return events && events->isValidEventTime() && TryAtlas(sprite, atlas);
}

bool TryDownloadedSkin(Sprite& sprite) { return TryAtlas(sprite, ZSystem::GetAtlasFromCDN(sprite.SpriteName())); }

}  // namespace

bool ZUtil::CheckAtlatHaveSprite(Ref<Sprite> sprite) {
    if (sprite->SpriteName().empty()) return false;
    sprite->Object().SetLocalRotation({});
    if (TryEventAtlas(*sprite) || sprite->Look()) return true;

    const Ref<GuiManager> gui = GuiManager::instance();
    for (const Ref<Atlas> atlas : {gui->uiAtlas1, gui->uiAtlas2, gui->uiAtlas3, gui->uiAtlas4, gui->uiAtlas5,
                                   gui->uiAtlas6, gui->uiAtlasLoading1, *BundleUtil::droneAtlas}) {
        if (TryAtlas(*sprite, atlas)) return true;
    }
    return TryDownloadedSkin(*sprite);
}

bool ZUtil::CheckAtlasGloveHaveSprite(Ref<Sprite> sprite) {
    sprite->Object().SetLocalRotation({});
    // Also when it has another atlas: the message box shows skins and gloves in one sprite.
    return sprite->Look() || TryAtlas(*sprite, GuiManager::instance()->uiAtlasGloveDefault) ||
           TryDownloadedSkin(*sprite);
}

}  // namespace game
