#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GunPicture;

/// A gun with its name and the stars of its level. Above three, one star and a number show.
class ControlWeaponStarLevel : public Component {
public:
    void SetWeapon(int gunId, int level, int skinIndex);

    static void Describe(ClassList<ControlWeaponStarLevel>& it);

private:
    Ref<GunPicture> Image;  ///< may be none
    Ref<Label> Name;        ///< may be none
    Ref<Label> NumOfStar;
    Ref<Sprite> Star1, Star2, Star3;
    std::string starenable = "IconStarAvailable";
    std::string stardisable = "IconStarInvisible";
};

}  // namespace game
