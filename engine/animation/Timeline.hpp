#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "engine/scene/Signal.hpp"

namespace engine {

/// What a timeline does to one object at one time: those of the three that are given, in this order.
struct TimelineRow {
    enum class Switch { Leave, On, Off };

    float time = 0;           ///< seconds; one past the timeline's length counts as its end
    Ref<SceneObject> target;  ///< a row whose target is gone is passed over
    Switch turn = Switch::Leave;
    std::string clip;    ///< played from its start by the target's `ClipPlayer`
    std::string method;  ///< called on the target's components, active or not
    Value value;         ///< what the method gets

    static void Describe(ClassList<TimelineRow>& it);
};

/// Runs a cut-scene on game time. While it is inactive it waits.
class Timeline : public Component {
public:
    float length = 1;               ///< seconds
    std::vector<TimelineRow> rows;  ///< in any order; those of one time run as listed
    bool playsAtStart = false;      ///< whenever it becomes active

    /// After the last rows; not after `Stop`.
    Signal<> ended;

    /// From its start, also when it is playing. The rows at 0 run in the next animation step.
    void Play();
    /// Leaves everything as it is.
    void Stop() { isPlaying = false; }
    bool IsPlaying() const { return isPlaying; }

    /// For the frame.
    static void StepAll();

    static void Describe(ClassList<Timeline>& it);

private:
    void OnEnable() override;
    void OnDisable() override;
    void Step(float seconds);

    double time = 0;
    std::size_t nextRow = 0;
    bool isPlaying = false;
    bool isNew = false;  ///< it has not had a step since `Play`
};

}  // namespace engine
