#pragma once

#include <cstddef>
#include <optional>
#include <string_view>
#include <tuple>

#include "engine/core/Recycling.hpp"
#include "game/Game.hpp"

namespace game {

/// The name of an animation variable. Each name gets a number when it is first seen, so that a read compares no texts.
class AnimVariable {
public:
    AnimVariable(std::string_view name);
    AnimVariable(const char* name) : AnimVariable(std::string_view(name)) {}

    std::size_t Index() const { return index; }
    std::string_view Name() const;

private:
    std::size_t index;
};

/// The variables that the state managers write.
namespace AnimVar {
inline const AnimVariable CurrentStatus{"CurrentStatus"};    ///< a `ZombieState`
inline const AnimVariable ActionPart{"ActionPart"};          ///< see `ZombieStateManager::GetPartNum`
inline const AnimVariable ActionSkill{"ActionSkill"};        ///< an `AnimSkill`
inline const AnimVariable ActionStrength{"ActionStrength"};  ///< an `AnimStrength`, as a float
inline const AnimVariable CurrentState{"CurrentState"};      ///< a `StateManagerID`
inline const AnimVariable NextState{"NextState"};            ///< a `StateManagerID`
inline const AnimVariable AppearType{"AppearType"};
inline const AnimVariable MoveType{"MoveType"};
inline const AnimVariable DeadType{"DeadType"};
inline const AnimVariable AttackType{"AttackType"};
inline const AnimVariable JumpType{"JumpType"};  ///< 1 jumps down, 2 climbs a fence, 3 steps up
inline const AnimVariable Speed{"Speed"};        ///< the move speed, a float
}  // namespace AnimVar

/// All that a condition can ask about one zombie: its variables, its state and the time spent in it.
class AnimationVars {
public:
    static constexpr int NoState = -1;

    int prevStateID = NoState;
    int curStateID = NoState;
    float curStateTime = 0;  ///< the length of the current state's clip, in seconds
    float curDeltaTime = 0;  ///< seconds of that clip spent in the state

    /// `T` is bool, int or float. None when the variable was neither declared as that nor set.
    template <class T>
    std::optional<T> Find(AnimVariable variable) const {
        const Values<T>& known = std::get<Values<T>>(values);
        return variable.Index() < known.size() ? known[variable.Index()] : std::nullopt;
    }

    /// Throws where `Find` gives none.
    template <class T>
    T Get(AnimVariable variable) const {
        const std::optional<T> value = Find<T>(variable);
        if (!value) FailUnknown(variable);
        return *value;
    }

    template <class T>
    void Set(AnimVariable variable, T value) {
        Values<T>& known = std::get<Values<T>>(values);
        if (variable.Index() >= known.size()) known.resize(variable.Index() + 1);
        known[variable.Index()] = value;
    }

    bool ContainsVariable(AnimVariable variable) const;
    /// The variables of all three types.
    int count() const;

private:
    template <class T>
    using Values = RecycledVector<std::optional<T>>;

    [[noreturn]] static void FailUnknown(AnimVariable variable);

    std::tuple<Values<bool>, Values<int>, Values<float>> values;
};

}  // namespace game
