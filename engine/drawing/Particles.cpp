#include "engine/drawing/Particles.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Static.hpp"

namespace engine {
namespace {

/// The most that content can ask of one system.
constexpr int ParticleLimit = 10'000;

/// Those that play or have live particles: the hundreds of idle ones in the pools cost nothing.
Static<StepList<Particles>> busySystems;
Static<std::uint64_t> systemsCreated;

template <class Visit>
void ForEachSystem(SceneObject& object, Visit visit) {
    if (const Ref<Particles> system = object.Get<Particles>()) visit(*system);
    object.ForEachChild([&](SceneObject& child) { ForEachSystem(child, visit); });
}

template <class Visit>
void ForItAndBelow(Particles& system, Visit visit) {
    visit(system);
    system.Object().ForEachChild([&](SceneObject& child) { ForEachSystem(child, visit); });
}

}  // namespace

void Particles::Describe(ClassList<Particles>& it) {
    FIELDS(duration, loop, burst, rate, playsWhenEnabled, life, speed, size, rotation, twist, variety, spread, area,
           acceleration, drag, growth, fades, stretch, nearer, space, mostParticles);
    METHODS(Play, Stop, Clear);
}

// Not drawn from a shared source: one more effect in the content must not change a battle.
void Particles::OnCreate() { chance = Random(Random::RunSeed() + ++*systemsCreated); }

void Particles::OnEnable() {
    Drawable::OnEnable();
    if (!playsWhenEnabled) return;
    PlayAlone();
    provisionalCount = static_cast<int>(live.size());
}

void Particles::OnDisable() {
    Drawable::OnDisable();
    busySystems->Remove(*this);
    isPlaying = false;
    ClearAlone();
    // For whichever effect is next: hundreds wait in the pools.
    RecycledVector<Particle>().swap(live);
}

void Particles::Play() {
    ForItAndBelow(*this, [](Particles& system) { system.PlayAlone(); });
}

void Particles::Stop() {
    ForItAndBelow(*this, [](Particles& system) {
        system.isPlaying = false;
        system.TakeBackProvisional();
    });
}

void Particles::Clear() {
    ForItAndBelow(*this, [](Particles& system) { system.ClearAlone(); });
}

void Particles::PlayAlone() {
    if (isPlaying || !IsActive()) return;
    isPlaying = true;
    passTime = 0;
    owed = 0;
    busySystems->Add(*this);
    Emit(std::max(burst, 1));
}

void Particles::ClearAlone() {
    live.clear();
    provisionalCount = 0;
}

int Particles::TakeBackProvisional() {
    live.erase(live.begin(), live.begin() + provisionalCount);
    return std::exchange(provisionalCount, 0);
}

void Particles::Emit(int count) {
    for (int left = std::min(count, Room()); left > 0; --left) Emit(NewParticle());
}

void Particles::Emit(const Particle& particle) {
    const int room = Room();
    if (room <= 0) return;
    if (live.empty()) {
        live.reserve(static_cast<std::size_t>(room));
        busySystems->Add(*this);
    }
    live.push_back(particle);
}

int Particles::Room() const {
    return IsActive() ? std::clamp(mostParticles, 0, ParticleLimit) - static_cast<int>(live.size()) : 0;
}

Particle Particles::NewParticle() {
    Particle particle{.colour = colour, .rotation = rotation};
    for (int axis = 0; axis < 3; ++axis) particle.position[axis] = area[axis] * (chance.Unit() - 0.5f);
    particle.velocity = NewDirection();
    particle.velocity *= Varied(speed);
    particle.size = Varied(size);
    particle.life = Varied(life);
    if (twist > 0) particle.rotation += chance.Real(-twist, twist);
    if (space == Space::World) {
        const Quat turn = Object().Rotation();
        particle.position = Object().Position() + turn * particle.position;
        particle.velocity = turn * particle.velocity;
    }
    return particle;
}

// An even height on the cap of a sphere gives an even spread over it.
Vec3 Particles::NewDirection() {
    const float ahead = Lerp(1, std::cos(glm::radians(spread)), chance.Unit());
    const float aside = std::sqrt(Clamp01(1 - ahead * ahead));
    const float angle = 2 * Pi * chance.Unit();
    return {aside * std::cos(angle), aside * std::sin(angle), ahead};
}

float Particles::Varied(float value) { return value * (1 - Clamp01(variety) * chance.Unit()); }

void Particles::StepAll() {
    const float seconds = Clock::FrameTime();
    if (seconds > 0) busySystems->Walk("particles", [seconds](Particles& system) { system.Step(seconds); });
}

void Particles::Step(float seconds) {
    if (provisionalCount > 0) Emit(TakeBackProvisional());
    Move(seconds);
    if (isPlaying) RunPass(seconds);
    if (!isPlaying && live.empty()) busySystems->Remove(*this);
}

void Particles::Move(float seconds) {
    const Vec3 gain = (space == Space::World ? acceleration : Object().DirectionToLocal(acceleration)) * seconds;
    const float kept = drag > 0 ? std::exp(-drag * seconds) : 1;
    for (Particle& particle : live) {
        particle.velocity = particle.velocity * kept + gain;
        particle.position += particle.velocity * seconds;
        particle.age += seconds;
        particle.life -= seconds;
    }
    std::erase_if(live, [](const Particle& particle) { return !(particle.life > Clock::Tolerance); });
}

void Particles::RunPass(float seconds) {
    passTime += seconds;
    if (passTime + Clock::Tolerance >= duration) {
        passTime = 0;
        isPlaying = loop;
        if (!loop) return;
        Emit(burst);
    }
    owed += std::max(rate, 0.f) * seconds;
    const int due = Whole(owed + Clock::Tolerance);
    owed -= static_cast<float>(due);
    Emit(due);
}

}  // namespace engine
