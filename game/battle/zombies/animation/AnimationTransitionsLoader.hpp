#pragma once

#include <span>
#include <vector>

#include "game/battle/zombies/animation/AnimationConditions.hpp"

namespace game {

class AnimationMapLoader;
class AnimationStatesLoader;
class TransitionData;

/// How the clip of the state entered starts.
enum class AnimPlayMode {
    CrossFade,  ///< from its beginning, over the others
    Blend,      ///< from where it stands, beside the others
    Play,       ///< at once, and alone
};

struct AnimationTransitionData {
    int id = 0;
    int sourceStateID = 0;
    int destStateID = 0;
    AnimationConditions condition;
    AnimPlayMode playMode = AnimPlayMode::CrossFade;
    float fadeLength = 0;  ///< seconds
};

/// The transitions of one family, which all its zombies share.
class AnimationTransitionsLoader {
public:
    std::vector<AnimationTransitionData> transData;  ///< a transition's id is its position

    /// A transition that names a state which the family lacks is logged and never taken. A condition in a wrong form
    /// throws, and leaves no transition to be taken.
    void LoadAllTransition(const TransitionData& table, const AnimationStatesLoader& states,
                           const AnimationMapLoader& clips);

    int count() const { return static_cast<int>(transData.size()); }

    /// The ids of those that may leave a state: first those from any state, then its own, each in the table's order.
    std::span<const int> GetListTransitionOfState(int stateID) const;
    /// The first of these whose condition holds for the zombie, or null.
    const AnimationTransitionData* TransEligibleOfCurState(const AnimationVars& vars) const;

private:
    void ListCandidates(const AnimationStatesLoader& states);

    std::vector<std::vector<int>> candidatesByState;
};

}  // namespace game
