#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/Clip.hpp"

namespace engine {

/// The states that an `Animator` goes through, with all names turned into indices at load.
/// content/README.md has the ".animator.json" format. A graph with a name that does not resolve is not loaded.
class AnimatorGraph : public Asset {
public:
    struct Parameter {
        std::string name;
        double start = 0;  ///< flags and triggers are 0 or 1
        bool isTrigger = false;
    };

    struct Condition {
        enum class Test { Equal, Unequal, Less, Greater };

        std::size_t parameter = 0;
        Test test = Test::Unequal;
        double number = 0;

        bool HoldsFor(double value) const;
    };

    struct Transition {
        std::size_t to = 0;
        std::vector<Condition> conditions;  ///< all must hold
        std::optional<float> after;         ///< the passes that the state must have gone beyond
        float seconds = 0;                  ///< how long both clips run
    };

    struct State {
        std::string name;
        Held<Clip> clip;  ///< never none: a state without one has a second of standing still
        float speed = 1;
        std::optional<std::size_t> speedParameter;  ///< multiplies `speed`
        std::vector<Transition> transitions;
    };

    struct Layer {
        float weight = 1;
        std::vector<State> states;  ///< at least one; it begins at the first
        std::vector<Transition> fromAnyState;
    };

    std::vector<Parameter> parameters;
    std::vector<Layer> layers;  ///< later ones take their weight first

    std::optional<std::size_t> FindParameter(std::string_view wanted) const;

    void Read(const ContentFile& file);
};

}  // namespace engine
