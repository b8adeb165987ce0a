#pragma once

#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

class GunPicture;
struct ItemConfig;

/// A card for a gun that a World Ops difficulty asks for.
class RequiredGunItem : public Component {
public:
    // Its layouts.
    static constexpr int Compact = 1, Full = 2;

    /// Stays blank for a gun that the game does not have.
    void SetUp(int type, std::string_view picName, Handler<> action);
    void OnClick() { actionOnClick(); }

    static void Describe(ClassList<RequiredGunItem>& it);

private:
    static void SetGeneralInfo(const ItemConfig& gun, Ref<GunPicture> picture, Label& name);

    Ref<SceneObject> Type1, Type2;  ///< the two layouts
    Ref<GunPicture> gunImage1, gunImage2;
    Ref<Label> gunName1, gunName2;
    Ref<Label> gunRegion2, minDamage2, maxDamage2;
    Handler<> actionOnClick;
};

}  // namespace game
