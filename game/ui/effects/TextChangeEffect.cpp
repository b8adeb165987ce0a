/*
 * SetText only notes the new text and marks a flip as due, unless the type is NONE, which sets the
 * label at once. The next frame ends what is left of the earlier flip and starts the way out,
 * whose end starts the way back.
 */
#include "game/ui/effects/TextChangeEffect.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/tween/Tween.hpp"
#include "engine/ui/Label.hpp"

namespace game {

void TextChangeEffect::Describe(ClassList<TextChangeEffect>& it) { FIELDS(myType, timeChange, targetOB, lb); }

void TextChangeEffect::SetText(std::string_view newText) {
    wanted = newText;
    if (!lb) lb = Get<Label>();
    if (myType == TextChangeEffectType::NONE)
        lb->SetText(wanted);
    else
        isFlipDue = true;
}

void TextChangeEffect::OnFrame() {
    if (!std::exchange(isFlipDue, false)) return;
    Tween::Complete(tween2);
    Tween::Kill(tween1);
    Run(StraightenLater());
    // A label that already has the wanted text is not flipped, only straightened.
    if (lb && lb->GivenText() != wanted) FlipOut();
}

void TextChangeEffect::FlipOut() { tween1 = HalfFlip(Turned(90), On(this, &TextChangeEffect::FlipIn)); }

void TextChangeEffect::FlipIn() {
    // At 90 and at -90 degrees the label is edge-on, so the jump and the change of text go unseen,
    // and the turn goes on in the same direction.
    targetOB->SetLocalRotation(Turned(-90));
    lb->SetText(wanted);
    tween2 = HalfFlip({}, {});
}

Ref<Tween> TextChangeEffect::HalfFlip(const Quat& to, Handler<> done) {
    // Starts from the rotation of the moment, so a label caught askew does not jump.
    const auto turn = [target = targetOB, from = targetOB->LocalRotation(), to](float share) {
        target->SetLocalRotation(Slerp(from, to, share));
    };
    TweenOptions options;
    options.easing = Easing::Linear;
    options.done = std::move(done);
    return Tween::Value(this, 0, 1, timeChange / 2, On(targetOB, turn), options);
}

Quat TextChangeEffect::Turned(float degrees) const {
    if (myType == TextChangeEffectType::DirX) return AroundAxis(degrees, Axis::Right);
    return AroundAxis(degrees, myType == TextChangeEffectType::DirY ? Axis::Up : Axis::Forward);
}

// A flip that is cut short would leave the label askew.
Routine TextChangeEffect::StraightenLater() {
    co_await Seconds(timeChange);
    if (!tween1 && !tween2) targetOB->SetLocalRotation({});
}

}  // namespace game
