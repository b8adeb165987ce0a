#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "engine/animation/Clip.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {

/// An object with the bones "Arm" and "Leg" that notes the events it gets.
class Puppet : public Component {
public:
    std::function<void(const std::string&)> onMark;

    static Ref<Puppet> Make() {
        const Ref<SceneObject> root = Scenes::Make("Puppet");
        Scenes::Make("Arm", root);
        Scenes::Make("Leg", root);
        return root->Add<Puppet>();
    }

    /// Puts the clip `name`: within a second it moves each of `bones` along x from `from` to `from` + 1, with the marks
    /// "<name> start", "<name> half" and "<name> end".
    static Ref<Clip> PutSlide(const std::string& name, int from, const std::vector<std::string>& bones = {"Arm"}) {
        const auto key = [&](int time) {
            std::string places;
            for (const std::string& bone : bones) places += fmt::format(R"(,"{}": [{}, 0, 0])", bone, from + time);
            return fmt::format(R"({{"time": {}, "at": {{{}}}}})", time, places.substr(1));
        };
        Resources::Put(name + ".clip.json", fmt::format(R"({{"length": 1, "keys": [{}, {}]}})", key(0), key(1)));
        const Ref<Clip> clip = Resources::Get<Clip>(name);
        clip->AddEvent({1, "Mark", name + " end"});
        clip->AddEvent({-1, "Mark", name + " start"});
        clip->AddEvent({0.5f, "Mark", name + " half"});
        return clip;
    }

    float X(std::string_view bone = "Arm") const { return Object().Child(bone)->LocalPosition().x; }
    std::vector<std::string> TakeMarks() { return std::exchange(marks, {}); }

    void Mark(const std::string& text) {
        marks.push_back(text);
        if (onMark) onMark(text);
    }
    void MarkNumber(float number) { Mark(fmt::format("{}", number)); }
    void MarkEvent(const ClipEvent& event) { Mark(fmt::format("{} at {}", event.value.ToText(), event.time)); }
    void MarkEntry(std::string_view state, int layer) { Mark(fmt::format("{} entered on {}", state, layer)); }

    static void Describe(ClassList<Puppet>& it) { METHODS(Mark, MarkNumber, MarkEvent); }

private:
    std::vector<std::string> marks;
};

}  // namespace engine
