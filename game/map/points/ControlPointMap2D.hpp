#pragma once

#include <string>
#include <string_view>

#include "engine/core/Math.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/missions/MissionType.hpp"

namespace engine {
class Label;
class Sprite;
class WidgetTween;
}  // namespace engine

namespace game {

/// A point of the world map. Its template alone says what it is: whoever places it tells it nothing.
/// A `MapDrag` beside it lets a finger that comes down on it move the map.
class ControlPointMap2D : public Component {
public:
    Ref<Sprite> pic;
    Ref<Label> text;          ///< its caption
    Ref<Label> numR;          ///< its badge
    Ref<WidgetTween> tween1;  ///< the badge's pulse
    Ref<SceneObject> WaitingObj;

    /// A tap calls `funcName(idMark)` on this object, or on the nearest one above it that has the method. May be none.
    Ref<SceneObject> scriptToInvoke;
    std::string funcName;  ///< also the kind of the point: "Battle", "Shop", "Quest", "NoReloadTrial" ...
    int idMark = 0;
    MissionType missiontype = MissionType::Normal;  ///< of a battle's point
    bool isWaitingObjActive = false;

    /// Shows or hides the spinner.
    void ActiveWaitingObj(bool reqActive);

    /// Fills the badge, now and whenever its subject changes.
    void RegisterListener();
    void DetectNotificationShow();

    void SetText(std::string_view caption, const Colour& colour);

    static void Describe(ClassList<ControlPointMap2D>& it);

private:
    void OnCreate() override { ActiveWaitingObj(false); }
    void OnFrame() override;
    void OnClick();

    bool IsBattleOf(MissionType kind) const { return funcName == "Battle" && missiontype == kind; }
    std::string BadgeText() const;
    void StepSale();
    void StepDailyTrial();
    void StepNoReloadTrial();
};

}  // namespace game
