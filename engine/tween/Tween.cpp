/*
 * Runs the tweens that code starts. The public starters build a writer for one property and pass
 * it to `Start`, which ends older tweens of that property and appends the new one to `tweens`. In
 * each `StepAll`, `Step` turns the passed time into a share, and `Show` eases it, writes the value
 * and calls `options.step`. A tween that ends is only marked; `StepAll` erases it after its loop,
 * so callbacks may start and end tweens freely.
 */
#include "engine/tween/Tween.hpp"

#include <algorithm>
#include <optional>

#include "engine/core/Clock.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Static.hpp"
#include "engine/ui/Widget.hpp"

namespace engine {
namespace {

/// In order of starting. One that has ended stays until the next step, since its own callback may be running.
Static<std::vector<std::unique_ptr<Tween>>> tweens;

// For rotations and colours these plain functions win over the template below, which would mix
// them by `Mixed`.
Quat Between(const Quat& from, const Quat& to, float share) { return Slerp(from, to, share); }
Colour Between(const Colour& from, const Colour& to, float share) { return Blend(from, to, share); }

template <class T>
T Between(const T& from, const T& to, float share) {
    return Mixed(from, to, share);
}

/// A writer that goes to `to` from the value that it reads at its first call.
template <class T, class Read, class Write>
TweenWriter Toward(T to, Read read, Write write) {
    // `from` is kept inside the writer after the first call. Reading it again later would give
    // what the tween itself has written, and the movement would no longer follow the easing.
    return [to, read, write, from = std::optional<T>()](float share) mutable {
        if (!from) from = read();
        write(Between(*from, to, share));
    };
}

template <class Target, class T, class Getter, class Setter>
TweenWriter Toward(Ref<Target> target, T to, Getter get, Setter set) {
    return Toward(
        to, [target, get] { return std::invoke(get, *target); },
        [target, set](const T& value) { std::invoke(set, *target, value); });
}

template <class T>
TweenWriter FieldToward(Ref<Component> component, const Field& field, const Value& to) {
    return Toward(
        ArgumentFrom<T>(to), [component, &field] { return ArgumentFrom<T>(field.Read(&*component)); },
        [component, &field](const T& value) { field.Write(&*component, value); });
}

TweenWriter FieldWriter(Ref<Component> component, const Field& field, const Value& to) {
    switch (field.type->kind) {
    // The three kinds of number share one writer that reckons in `double`, so a whole number's
    // course is computed with its fractions.
    case Type::Kind::Whole:
    case Type::Kind::Float:
    case Type::Kind::Double: return FieldToward<double>(component, field, to);
    case Type::Kind::Vec2: return FieldToward<Vec2>(component, field, to);
    case Type::Kind::Vec3: return FieldToward<Vec3>(component, field, to);
    case Type::Kind::Colour: return FieldToward<Colour>(component, field, to);
    default: Fail("the field {} holds nothing that a tween can move", field.name);
    }
}

}  // namespace

Ref<Tween> Tween::Value(Ref<Tracked> owner, float from, float to, float seconds, Handler<float> step,
                        TweenOptions options) {
    // The empty property replaces nothing, so one owner can have several of these at once.
    return Start(owner, {}, seconds, std::move(options), [=](float share) { step(Mixed(from, to, share)); });
}

Ref<Tween> Tween::Position(Ref<SceneObject> object, Vec3 to, float seconds, TweenOptions options) {
    return Start(object, "position", seconds, std::move(options),
                 Toward(object, to, &Transform::Position, &Transform::SetPosition));
}

Ref<Tween> Tween::LocalPosition(Ref<SceneObject> object, Vec3 to, float seconds, TweenOptions options) {
    // Shares its property with the world position, since both move the same object: starting
    // either ends the other. `Rotation` and `Forward` share one likewise.
    return Start(object, "position", seconds, std::move(options),
                 Toward(object, to, &Transform::LocalPosition, &Transform::SetLocalPosition));
}

Ref<Tween> Tween::Rotation(Ref<SceneObject> object, Quat to, float seconds, TweenOptions options) {
    return Start(object, "rotation", seconds, std::move(options),
                 Toward(object, to, &Transform::Rotation, &Transform::SetRotation));
}

Ref<Tween> Tween::Forward(Ref<SceneObject> object, Vec3 to, float seconds, TweenOptions options) {
    return Start(object, "rotation", seconds, std::move(options),
                 Toward(object, Normalised(to), &Transform::Forward, &Transform::SetForward));
}

Ref<Tween> Tween::Scale(Ref<SceneObject> object, Vec3 to, float seconds, TweenOptions options) {
    const auto set = [](SceneObject& scaled, const Vec3& scale) { scaled.SetLocalScale(scale); };
    return Start(object, "scale", seconds, std::move(options), Toward(object, to, &Transform::LocalScale, set));
}

Ref<Tween> Tween::Colour(Ref<Widget> widget, engine::Colour to, float seconds, TweenOptions options) {
    return Start(widget, "colour", seconds, std::move(options),
                 Toward(widget, to, &Widget::GetColour, &Widget::SetColour));
}

Ref<Tween> Tween::Field(Ref<Component> component, std::string_view name, const engine::Value& to, float seconds,
                        TweenOptions options) {
    const engine::Field* field = component->GetClass().Field(name);
    if (!field) Fail("{} lists no field {}", component->GetClass().Name(), name);
    // `FieldWriter` runs before `Start` is entered, so a field of an unsuitable type throws
    // without ending the tween that is moving it. The field's own name is passed on because a
    // tween keeps only a view, and the text behind `name` may be gone after this call.
    return Start(component, field->name, seconds, std::move(options), FieldWriter(component, *field, to));
}

Ref<Tween> Tween::Start(Ref<Tracked> target, std::string_view property, float seconds, TweenOptions options,
                        TweenWriter write) {
    if (!target) Fail("a tween needs a target");
    // Older ones are killed but not erased here: this may be called from a callback inside the
    // loop of `StepAll`, which erasing would upset.
    for (const auto& older : *tweens) {
        if (!property.empty() && older->target == target && older->property == property) older->Kill();
    }

    Tween& tween = *tweens->emplace_back(std::make_unique<Tween>());
    tween.target = target;
    tween.property = property;
    tween.seconds = seconds;
    tween.options = std::move(options);
    tween.write = std::move(write);
    tween.startFrame = Clock::FrameNumber();
    return tween;
}

bool Tween::IsRunning(Ref<SceneObject> object) {
    return object && std::any_of(tweens->begin(), tweens->end(), [&](const auto& tween) {
               // A tween in its last callbacks no longer counts, so `done` can ask whether others
               // still run.
               if (tween->hasEnded || tween->isCompleting) return false;
               const Ref<Component> component = tween->target.template As<Component>();
               // A component is compared by its object, so a tween of a widget's colour is found
               // through the object that holds the widget.
               return component ? object == &component->Object() : tween->target == object;
           });
}

void Tween::Complete() {
    if (hasEnded || isCompleting) return;
    // Set before any callback runs, so that one which calls `Complete` again returns at once
    // instead of recursing.
    isCompleting = true;
    // The last of an even number of passes runs backwards: 2 loops end at the start, 3 at the end.
    // `Endless` is -1 and counts as odd.
    const bool endsAtStart = options.pingPong && options.loops % 2 == 0;
    if (target) Show(endsAtStart ? 0 : 1);
    // Tested again, because the write or the step callback may have killed this tween or removed
    // its target.
    if (target && !hasEnded) options.done();
    Kill();
}

void Tween::Kill() {
    hasEnded = true;
    Expire();
}

void Tween::Complete(Ref<Tween> tween) {
    if (tween) tween->Complete();
}

void Tween::Kill(Ref<Tween> tween) {
    if (tween) tween->Kill();
}

void Tween::StepAll() {
    // By index: callbacks start more.
    for (std::size_t index = 0; index < tweens->size(); ++index) {
        // The list holds pointers, so this reference stays valid when a callback appends a tween
        // and the vector moves its elements.
        Tween& tween = *(*tweens)[index];
        // The loop also reaches tweens started during it; the frame number holds them back until a
        // later frame.
        if (!tween.hasEnded && tween.startFrame < Clock::FrameNumber()) tween.Step();
    }
    std::erase_if(*tweens, [](const auto& tween) { return tween->hasEnded; });
}

void Tween::Step() {
    if (!target) return Kill();
    const double passed = double{options.onRealTime ? Clock::RealFrameTime() : Clock::FrameTime()} * options.pace;
    // A pace of 0 or a stopped clock holds the tween where it is, its delay included, without a
    // write or a step callback.
    if (!(passed > 0)) return;

    time += passed;
    // Time beyond the delay counts at once: with a delay of 0.5 and `time` at 0.6, the tween is
    // 0.1 seconds under way.
    const double running = time - options.delay;
    if (running < -Clock::Tolerance) return;

    // The tolerance keeps rounding from costing an extra frame. With 0.5 seconds and 3 loops, the
    // end is at 1.5.
    const bool isOver = options.loops != TweenOptions::Endless && running + Clock::Tolerance >= seconds * options.loops;
    // A duration of 0 would be divided by below, so such a tween completes in its first step after
    // the delay, even an endless one.
    if (isOver || !(seconds > 0)) return Complete();

    // Within the tolerance `running` can be slightly negative, which would give a share below 0.
    const double passes = std::max(running, 0.0) / seconds;
    // At 1.25 passes a plain loop is at 0.25 of its second pass, while a ping-pong is on its way
    // back, at 0.75.
    const double share = options.pingPong ? 1 - std::abs(std::fmod(passes, 2) - 1) : std::fmod(passes, 1);
    Show(static_cast<float>(share));
}

void Tween::Show(float shareOfTime) {
    Guarded(target, "tween", [&] { write(Eased(options.easing, shareOfTime)); });
    // The write runs a setter or handler that may end this tween, and a killed one must call
    // nobody.
    if (!hasEnded) options.step();
}

}  // namespace engine
