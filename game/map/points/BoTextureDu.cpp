#include "game/map/points/BoTextureDu.hpp"

#include "engine/assets/Image.hpp"
#include "engine/core/ClassList.hpp"
#include "game/map/hub/ControlMap2D.hpp"

namespace game {
namespace {

constexpr float SecondsBeforeUnload = 1;
constexpr std::string_view PictureOfTutorials = "Ui_PicBoss";

}  // namespace

void reloadTexture::Describe(ClassList<reloadTexture>& it) { FIELDS(fromMaterial, texturePath); }

void BoTextureDu::Describe(ClassList<BoTextureDu>& it) {
    FIELDS(mapsMaterial, mapNeedReload, enableUnload);
    METHODS(botTextCommand);
}

void BoTextureDu::boTexture1() {
    if (enableUnload) CallLater("botTextCommand", SecondsBeforeUnload);
}

void BoTextureDu::botTextCommand() {
    for (const Held<Material>& material : mapsMaterial) {
        if (!material || !material->picture) continue;
        if (material->picture->name == PictureOfTutorials && ControlMap2D::IsHeldByTutorial()) continue;
        material->picture->Unload();
    }
}

void BoTextureDu::reloadTextureWhenNeed() {
    for (const reloadTexture& entry : mapNeedReload)
        if (entry.texturePath) entry.fromMaterial->picture = entry.texturePath;
}

}  // namespace game
