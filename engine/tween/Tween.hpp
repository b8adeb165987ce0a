#pragma once

#include <memory>
#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/core/Recycling.hpp"
#include "engine/core/Value.hpp"
#include "engine/tween/Easing.hpp"

namespace engine {

class Component;
class SceneObject;
class Widget;

struct TweenOptions {
    static constexpr int Endless = -1;

    Easing easing = Easing::QuadOut;
    float delay = 0;          ///< seconds in which nothing is written
    int loops = 1;            ///< how many passes it makes, or `Endless`
    bool pingPong = false;    ///< every second pass runs backwards
    float pace = 1;           ///< how fast its time runs
    bool onRealTime = false;  ///< goes on at time scale 0
    Handler<> step;           ///< after each write
    Handler<> done;
};

/// Writes a tween's value at a share of the way: any function of that share, kept in recycled memory.
class TweenWriter {
public:
    TweenWriter() = default;
    template <class Write>
    TweenWriter(Write write)
        : kept(MakeRecycled<Write>(std::move(write))),
          call([](void* function, float share) { (*static_cast<Write*>(function))(share); }) {}

    void operator()(float share) const { call(kept.get(), share); }

private:
    std::shared_ptr<void> kept;
    void (*call)(void* function, float share) = nullptr;
};

/// Moves a value from code: `Tween::Scale(icon, Vec3(1), 0.3f, {.done = On(this, &Shop::ShowPrice)})`.
///
/// It first moves in the frame after its start, from the value that it finds then. It goes on while its target is
/// inactive. It ends at its last pass; by `Complete` or `Kill`; silently when its target is gone; and silently when a
/// newer one takes the same property. After that its `Ref` reads none. Starting one on no target throws.
class Tween : public Tracked, public Recycled {
public:
    /// Gives each value to `step`, for as long as `owner` lives.
    static Ref<Tween> Value(Ref<Tracked> owner, float from, float to, float seconds, Handler<float> step,
                            TweenOptions options = {});

    static Ref<Tween> Position(Ref<SceneObject> object, Vec3 to, float seconds, TweenOptions options = {});
    static Ref<Tween> LocalPosition(Ref<SceneObject> object, Vec3 to, float seconds, TweenOptions options = {});
    // Both turn the short way, in the world.
    static Ref<Tween> Rotation(Ref<SceneObject> object, Quat to, float seconds, TweenOptions options = {});
    static Ref<Tween> Forward(Ref<SceneObject> object, Vec3 to, float seconds, TweenOptions options = {});
    /// The local scale.
    static Ref<Tween> Scale(Ref<SceneObject> object, Vec3 to, float seconds, TweenOptions options = {});
    static Ref<Tween> Colour(Ref<Widget> widget, engine::Colour to, float seconds, TweenOptions options = {});
    /// A listed field that holds a number, a `Vec2`, a `Vec3` or a colour; any other name throws.
    static Ref<Tween> Field(Ref<Component> component, std::string_view name, const engine::Value& to, float seconds,
                            TweenOptions options = {});

    /// Whether a tween has this object, or one of its components, as target or owner.
    static bool IsRunning(Ref<SceneObject> object);

    /// Writes the end value, with one last step callback, and calls `done`. Safe inside its own callbacks.
    void Complete();
    /// Leaves the value where it is and calls nobody.
    void Kill();
    // The same for a tween that may have ended, or never began.
    static void Complete(Ref<Tween> tween);
    static void Kill(Ref<Tween> tween);

    void SetPace(float pace) { options.pace = pace; }

    /// For the frame.
    static void StepAll();

private:
    static Ref<Tween> Start(Ref<Tracked> target, std::string_view property, float seconds, TweenOptions options,
                            TweenWriter write);

    void Step();
    void Show(float shareOfTime);

    Ref<Tracked> target;
    std::string_view property;  ///< empty when it replaces no other
    double seconds = 0;
    TweenOptions options;
    TweenWriter write;

    std::int64_t startFrame = 0;
    double time = 0;  ///< since its start, the delay included
    bool isCompleting = false;
    bool hasEnded = false;
};

}  // namespace engine
