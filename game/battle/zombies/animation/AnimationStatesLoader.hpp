#pragma once

#include <array>
#include <span>
#include <string_view>
#include <vector>

namespace game {

class StateData;

/// What the machine itself must know of a state: which events its clip gets, and whether a zombie can start in it.
enum class AnimationStateType {
    None,
    Move,
    Attack,
    Throw,
    BeHit,
    Dead,
    AppearClimbUp,
    AppearCreepOut,
    AppearFallDown,
    AppearJumpLeft,
    AppearJumpRight,
    ChangeState,
    PowHit,
    AppearJumpWindow1,
    AppearJumpWindow2,
    AppearJumpWindow3,
    AppearJumpWindow4,
    Jump,
    Angry,
    AppearJumpTube,
    AppearJumpContainer,
    AppearJumpRailing,
    Idle,
};

struct AnimationStateData {
    int id = 0;
    std::string_view name;  ///< lasts as long as the program
    int animID = -1;
    AnimationStateType type = AnimationStateType::None;
    float speed = 1;  ///< of a `Move` state: the move speed that its clip was made for
    std::vector<float>
        eventInfos;  ///< the numbers behind the keyword; of a blow, the shares of the clip where it lands
};

/// The states of one family, which all its zombies share.
class AnimationStatesLoader {
public:
    std::vector<AnimationStateData> stateData;  ///< by id

    /// A table whose ids are not those from 0 to below its number of rows is logged, and gives no states.
    void LoadAllState(const StateData& table);

    int count() const { return static_cast<int>(stateData.size()); }
    bool Has(int stateID) const { return stateID >= 0 && stateID < count(); }
    /// Where a zombie starts; -1 without states.
    int defaultState() const { return stateData.empty() ? -1 : 0; }

    /// The ids of the states of a type, rising; none for `None`.
    std::span<const int> GetListStateType(AnimationStateType type) const;
    /// The first of these, or -1. Nobody starts in a `Dead` or `ChangeState` state, so they give -1 too.
    int GetStateType(AnimationStateType type) const;

private:
    std::array<std::vector<int>, static_cast<std::size_t>(AnimationStateType::Idle) + 1> idsByType;
};

}  // namespace game
