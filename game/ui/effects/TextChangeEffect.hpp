#pragma once

#include <string>
#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Tween;
}  // namespace engine

namespace game {

enum class TextChangeEffectType { DirX, DirY, DirZ, NONE };

/// A label that flips over when its text changes: it turns away with the old text and comes back with the new.
class TextChangeEffect : public Component {
public:
    TextChangeEffectType myType = TextChangeEffectType::DirX;  ///< the axis of the flip
    float timeChange = 0.2f;                                   ///< seconds for a whole flip
    Ref<SceneObject> targetOB;                                 ///< what turns
    Ref<Label> lb;                                             ///< when none, that of its own object

    /// The text last set, which the label may not show yet.
    const std::string& text() const { return wanted; }
    /// Several in one frame give one flip, to the last.
    void SetText(std::string_view newText);

    static void Describe(ClassList<TextChangeEffect>& it);

private:
    void OnFrame() override;
    void FlipOut();
    void FlipIn();
    Ref<Tween> HalfFlip(const Quat& to, Handler<> done);
    Quat Turned(float degrees) const;
    Routine StraightenLater();

    std::string wanted;
    bool isFlipDue = false;
    Ref<Tween> tween1;  ///< the way out
    Ref<Tween> tween2;  ///< the way back
};

}  // namespace game
