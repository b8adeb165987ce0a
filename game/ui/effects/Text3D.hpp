#pragma once

#include <string_view>
#include <vector>

#include "engine/assets/Image.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Picture;
}  // namespace engine

namespace game {

/// The reward text that rises from a point of the battle scene and fades within a second. It stands in the UI.
class Text3D : public Component {
public:
    static constexpr int NoIcon = -1;

    Ref<Label> label;
    Ref<Picture> icon;
    std::vector<Held<Image>> icons;
    Ref<SceneObject> gift;  ///< is told "Despawn", with this text's object, when the time is up

    /// `pos` is in the world. `index` chooses among the icons; one past their end takes the first.
    void Init(std::string_view text, const Vec3& pos, const Colour& color, int index);
    void SetSprite(Ref<Image> sprite);

    static void Describe(ClassList<Text3D>& it);

private:
    void OnFrame() override;
    void ShowIcon(int index);

    Vec3 posWorld;
    Colour labelColor;
    float timeUp = 0;  ///< seconds left
};

}  // namespace game
