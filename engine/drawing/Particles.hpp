#pragma once

#include <span>

#include "engine/core/Random.hpp"
#include "engine/drawing/Drawable.hpp"

namespace engine {

/// One speck of a `Particles` system, placed in that system's `space`.
struct Particle {
    Vec3 position;
    Vec3 velocity;
    float size = 1;
    float life = 1;  ///< the seconds that remain
    Colour colour;
    float rotation = 0;  ///< degrees, clockwise on the screen
    float age = 0;       ///< seconds
};

/// Emits and moves specks that face the viewer, on game time, with or without a picture. Its chance is its own and
/// follows the run's seed. Lengths are world units, whatever the scale. Switching it off stops and clears it.
/// Without a picture in its material, a speck is a soft dot.
class Particles : public Drawable {
public:
    // A pass: what `Play` does.
    float duration = 1;  ///< seconds
    bool loop = false;
    int burst = 0;    ///< emitted at the start of each pass
    float rate = 10;  ///< emitted each second
    bool playsWhenEnabled = true;

    // What a new particle gets, besides `colour`.
    float life = 1;  ///< seconds
    float speed = 1;
    float size = 0.2f;
    float rotation = 0;  ///< degrees
    float twist = 0;     ///< the most degrees by which its rotation differs from that, to either side
    float variety = 0;   ///< life, speed and size are each less by up to this share
    float spread = 25;   ///< the most degrees between its way and the object's forward; 180 is all round
    Vec3 area;           ///< the sides of the box that it starts in

    // Over its life.
    Vec3 acceleration;  ///< along the world's axes
    float drag = 0;     ///< how fast the air slows it: at 1 it loses about two thirds of its speed in a second
    float growth = 1;   ///< its size at the end, as a multiple of the first
    bool fades = true;
    float stretch = 0;  ///< above 0 it is a streak along its way, this many times as long as wide
    float nearer = 0;   ///< it is drawn this much closer to the viewer, so that the body it is in does not hide it

    Space space = Space::World;  ///< in its own, live particles move and turn with the object
    int mostParticles = 200;     ///< further ones are not emitted

    // These three act on the systems below its object too.

    /// Begins a pass, unless one is running. The first particle comes inside this call. Inactive, it does nothing.
    void Play();
    /// Emits no more; live particles live on.
    void Stop();
    /// Removes the live particles.
    void Clear();

    /// Emits now, whether it plays or not.
    void Emit(int count);
    void Emit(const Particle& particle);

    /// Whether a pass is running.
    bool IsPlaying() const { return isPlaying; }
    /// Oldest first, free to be changed. The span is void after the next emission or frame.
    std::span<Particle> Live() { return live; }
    std::span<const Particle> Live() const { return live; }

    /// For the frame.
    static void StepAll();

    static void Describe(ClassList<Particles>& it);

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

    void PlayAlone();
    void ClearAlone();
    /// Answers how many there were.
    int TakeBackProvisional();
    void Step(float seconds);
    void Move(float seconds);
    void RunPass(float seconds);
    int Room() const;
    Particle NewParticle();
    Vec3 NewDirection();
    float Varied(float value);

    RecycledVector<Particle> live;
    /// The oldest particles, emitted by `OnEnable`: before the creator could place or colour the system. The first
    /// step emits them anew.
    int provisionalCount = 0;
    Random chance{0};
    bool isPlaying = false;
    double passTime = 0;
    float owed = 0;  ///< the part of a particle that the rate has not emitted yet
};

}  // namespace engine
