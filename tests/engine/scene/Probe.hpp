/*
 * Gives tests a component that writes the calls it gets into one list shared by all probes, so
 * that the order between objects can be checked. Its life-cycle overrides go through a single
 * function, which adds the entry before it runs the test's reaction. Whatever the reaction sets
 * off is therefore listed after the call that caused it.
 */
#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/scene/Scenes.hpp"
#include "tests/support/Testing.hpp"

namespace engine {

/// Notes every call that it gets as "<object>.<call>", and does what a test has given it to do there.
class Probe : public Component {
public:
    int number = 0;
    // Left out of Describe, so a copy starts with 0 here whatever the model holds.
    int unlisted = 0;
    Ref<SceneObject> target;
    std::vector<Ref<Probe>> friends;
    std::function<void(std::string_view call)> reaction;

    static Ref<Probe> Make(std::string name, Ref<SceneObject> parent = nullptr) {
        return Scenes::Make(std::move(name), parent)->Add<Probe>();
    }

    /// The calls since the last time, in order.
    static std::vector<std::string> TakeCalls() { return std::exchange(*calls, {}); }

    // A probe has one reaction: a second call replaces the first.
    void When(std::string call, std::function<void()> act) {
        reaction = [call, act](std::string_view made) {
            if (made == call) act();
        };
    }

    void Note(std::string_view call) {
        calls->push_back(Object().name + "." + std::string(call));
        // The reaction gets the bare call, without the object's name.
        if (reaction) reaction(call);
    }

    void Ping() { Note("Ping"); }

    static void Describe(ClassList<Probe>& it) {
        FIELDS(number, target, friends);
        METHODS(Ping, Note);
    }

private:
    void OnCreate() override { Note("Create"); }
    void OnEnable() override { Note("Enable"); }
    void OnStart() override { Note("Start"); }
    void OnFrame() override { Note("Frame"); }
    void OnDisable() override { Note("Disable"); }
    void OnDestroy() override { Note("Destroy"); }

    static inline Static<std::vector<std::string>> calls;
};

}  // namespace engine
