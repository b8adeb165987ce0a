#include "game/battle/player/InputManager.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/input/Device.hpp"
#include "engine/input/Input.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/battle/player/PlayerController.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/LoadingManager.hpp"

namespace game {
namespace {

/// The turn of a drag across the whole screen. Upward is a pitch below 0.
constexpr Vec2 DegreesPerScreen{180, -90};

bool IsOnAimingHalf(const Finger& finger) {
    return finger.place.x >= 0 && finger.place.x <= static_cast<float>(Device::Info().screenWidth / 2);
}

}  // namespace

void InputManager::Describe(ClassList<InputManager>& it) { FIELDS(player); }

void InputManager::OnStart() {
    Input::Reset();
    if (!player) player = Scenes::Find(ZSystem::instance()->missiontype == MissionType::AR ? "PlayerAR" : "Player");
}

void InputManager::OnLateFrame() {
    if (ZSystem::instance()->gameCurState() != GameState::GAME_STATE_ACTION_PHRASE) return;
    if (!LoadingManager::instance()->IsFinished() || Input::Fingers().empty() || !player) return;

    PlayerController& aimer = *player->Get<PlayerController>();
    for (const Finger& finger : Input::Fingers()) {
        if (!IsOnAimingHalf(finger)) continue;
        if (finger.phase == Finger::Phase::Began) return BeginDrag(finger, aimer);
        if (finger.phase == Finger::Phase::Moved && finger.id == fingerId) return Drag(finger, aimer);
    }
}

void InputManager::BeginDrag(const Finger& finger, const PlayerController& aimer) {
    const Vec3 view = ToEuler(aimer.destinationRot);
    fingerId = finger.id;
    FirstPoint = finger.place;
    xAngle = view.x;
    yAngle = view.y;
}

void InputManager::Drag(const Finger& finger, PlayerController& aimer) {
    const Vec2 way = (finger.place - FirstPoint) / Device::ScreenSize();
    const Vec2 turn = ZSystem::instance()->GetSensitivity() * way * DegreesPerScreen;
    const Vec3 asked{xAngle + turn.y, yAngle + turn.x, 0};
    const Vec3 held{aimer.ClampPitch(asked.x), aimer.ClampRotate(asked.y), 0};
    aimer.destinationRot = FromEuler(held);

    // What goes beyond a limit is dropped. Else a long drag would come round to the other limit, and the way back
    // would have to be dragged before the view moved again.
    if (held != asked) BeginDrag(finger, aimer);
}

}  // namespace game
