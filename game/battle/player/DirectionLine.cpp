#include "game/battle/player/DirectionLine.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/drawing/Line.hpp"
#include "engine/physics/Physics.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/hub/DataPlayerDefault.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr float LongestFlight = 5;  ///< seconds
constexpr float RageStep = 0.75f, RageReach = 100;
constexpr std::size_t MostFlightPoints = 10'000;  ///< holds a frame's work down when time all but stands

float DropAfter(float seconds) { return 0.5f * glm::length(Physics::Gravity()) * seconds * seconds; }

}  // namespace

void DirectionLine::Describe(ClassList<DirectionLine>& it) { FIELDS(lines, spheres, delay_show_time); }

void DirectionLine::OnEnable() {
    delay_show_timer = delay_show_time;
    const Ref<ZSystem> hub = ZSystem::instance();
    const Row<UpgradeWeaponRecord> gun = hub ? hub->GetCurEquipedGun(DataPlayerDefault::Default_SlotEqui1) : nullptr;
    if (!gun) return;
    *velocity = gun->arrowVelocity;
    *speedRatio = gun->arrowSpeedRatio;
}

void DirectionLine::OnDisable() {
    if (*USE_DIRECTION_LINE && lines) lines->SetColour(lines->startColour.WithAlpha(0));
}

void DirectionLine::OnFrame() {
    const PlayerController& player = Player();
    const float launchAngle = -glm::radians(player.Object().Euler().x);
    points.assign(1, Vec3());
    player.IsPow() ? FollowFlightInRage(launchAngle) : FollowFlight(launchAngle);
    if (*SHOW_DIRECTION_LINE_NODE) ShowNodes();
    if (*USE_DIRECTION_LINE) ShowLine();

    // The curve has the pitch in it already, so its space stays level.
    const Vec3 turn = Object().LocalEuler();
    Object().SetLocalEuler({-player.Object().LocalEuler().x, turn.y, turn.z});
}

void DirectionLine::FollowFlight(float launchAngle) {
    const Vec2 start = *velocity * Vec2(std::cos(launchAngle), std::sin(launchAngle));
    const float step = Clock::FrameTime() * *speedRatio;
    float time = 0;
    do {
        time += step;
        points.emplace_back(start.x * time, start.y * time - DropAfter(time), 0);
    } while (time > 0 && time < LongestFlight && points.size() < MostFlightPoints);
}

void DirectionLine::FollowFlightInRage(float launchAngle) {
    const float speedAlong = *velocity * std::cos(launchAngle), slope = std::tan(launchAngle);
    float along = 0;
    do {
        along += RageStep;
        points.emplace_back(along, along * slope - DropAfter(along / speedAlong), 0);
    } while (along < RageReach && Clock::FrameTime() > 0);
}

void DirectionLine::ShowLine() {
    lines->points = points;
    delay_show_timer -= Clock::FrameTime();
    if (delay_show_timer > 0) return;
    lines->startColour.a = 0.5f;
    lines->endColour = lines->startColour.WithAlpha(1);
}

void DirectionLine::ShowNodes() {
    const Ref<Template> ball = Resources::Get<Template>("Effects/Sphere");
    for (auto count = std::ssize(points) - spheres->ChildCount(); count > 0; --count)
        Scenes::CopySwitchedOff(ball, spheres)->name = "sphereNode";

    std::size_t index = 0;
    spheres->ForEachChild([&](SceneObject& node) {
        node.SetOn(index < points.size());
        if (node.IsOn()) node.SetLocalPosition(points[index++]);
    });
    spheres->SetOn(true);
}

}  // namespace game
