#pragma once

#include <vector>

#include "engine/drawing/Material.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// A picture, and the material that is to have it back.
struct reloadTexture {
    Held<Material> fromMaterial;
    Held<Image> texturePath;  ///< may be none

    static void Describe(ClassList<reloadTexture>& it);
};

/// Frees the world map's large pictures during a battle. They come back by themselves when the map is drawn again.
class BoTextureDu : public Component {
public:
    std::vector<Held<Material>> mapsMaterial;  ///< entries may be none
    std::vector<reloadTexture> mapNeedReload;
    bool enableUnload = true;

    /// `botTextCommand` in a second.
    void boTexture1();
    void botTextCommand();
    void reloadTextureWhenNeed();

    static void Describe(ClassList<BoTextureDu>& it);
};

}  // namespace game
