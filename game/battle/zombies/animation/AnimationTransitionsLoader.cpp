/*
 * Loads a family's transitions and picks the one a zombie takes next. `LoadAllTransition` builds
 * each condition from its text, and `ListCandidates` then sorts the transitions by the state they
 * leave, so that a zombie tests only those of its current state. States and clips must be loaded
 * first, because conditions can ask for clip lengths and the states decide which transitions are
 * usable.
 */
#include "game/battle/zombies/animation/AnimationTransitionsLoader.hpp"

#include "engine/core/At.hpp"
#include "game/battle/zombies/animation/AnimConst.hpp"
#include "game/battle/zombies/animation/AnimationMapLoader.hpp"
#include "game/battle/zombies/animation/AnimationStatesLoader.hpp"
#include "game/battle/zombies/animation/TransitionData.hpp"

namespace game {

void AnimationTransitionsLoader::LoadAllTransition(const TransitionData& table, const AnimationStatesLoader& states,
                                                   const AnimationMapLoader& clips) {
    *this = {};
    // Gives a condition the length of a state's clip in seconds, or 0 when the state or its clip
    // is unknown.
    const auto stateTime = [&](int stateID) {
        return states.Has(stateID) ? clips.GetClipTime(At(states.stateData, stateID).animID) : 0;
    };
    for (const Row<TransitionDataRecord> row : table) {
        // The id is the position the entry is about to get, not the id in the table;
        // `TransEligibleOfCurState` uses it as an index.
        transData.push_back({.id = count(),
                             .sourceStateID = row->sourceStateID,
                             .destStateID = row->destStateID,
                             .condition = {row->condition, row->fadeLength, stateTime},
                             .playMode = FromName<AnimPlayMode>(row->playMode).value_or(AnimPlayMode::CrossFade),
                             .fadeLength = row->fadeLength});
    }
    // This comes last, so a condition that throws in the loop above leaves the candidate lists
    // empty.
    ListCandidates(states);
}

void AnimationTransitionsLoader::ListCandidates(const AnimationStatesLoader& states) {
    std::vector<int> listAnyStateTransID;
    candidatesByState.resize(states.stateData.size());
    for (const AnimationTransitionData& transition : transData) {
        const bool isFromAnyState = transition.sourceStateID == AnimConst::ANIM_ANY_STATE;
        // A refused transition stays in `transData`, since removing it would shift the ids behind
        // it; it is just never listed as a candidate.
        if (!states.Has(transition.destStateID) || !(isFromAnyState || states.Has(transition.sourceStateID))) {
            Log::Error("the animation transition {} names a state that its family lacks", transition.id);
            continue;
        }
        (isFromAnyState ? listAnyStateTransID : At(candidatesByState, transition.sourceStateID))
            .push_back(transition.id);
    }
    // With 1 and 5 leaving any state and 4 and 7 leaving this one, the list becomes 1, 5, 4, 7.
    for (std::vector<int>& own : candidatesByState)
        own.insert(own.begin(), listAnyStateTransID.begin(), listAnyStateTransID.end());
}

std::span<const int> AnimationTransitionsLoader::GetListTransitionOfState(int stateID) const {
    if (stateID < 0 || stateID >= std::ssize(candidatesByState)) return {};
    return At(candidatesByState, stateID);
}

// The order of candidates is their priority: the first that holds wins, even if later ones hold
// too. The result points into `transData` and is valid only until the transitions are loaded
// again. A zombie without a state has no candidates and gets null.
const AnimationTransitionData* AnimationTransitionsLoader::TransEligibleOfCurState(const AnimationVars& vars) const {
    for (const int id : GetListTransitionOfState(vars.curStateID)) {
        const AnimationTransitionData& transition = At(transData, id);
        if (transition.condition.isEligible(vars)) return &transition;
    }
    return nullptr;
}

}  // namespace game
