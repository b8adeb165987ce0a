/*
 * Names the columns of the state and transition tables and rebuilds their indexes after each load.
 * Both tables are declared as having comments.
 */
#include "game/battle/zombies/animation/StateData.hpp"
#include "game/battle/zombies/animation/TransitionData.hpp"

namespace game {

void StateDataRecord::Describe(ClassList<StateDataRecord>& it) { FIELDS(id, name, animID, type); }

StateData::StateData() : KConfigDataTable("StateData", {.hasComments = true}) {}

// These are the two fields by which `GetConfigGunByID` and `GetConfigGunByName` search.
void StateData::OnDataLoaded() {
    RebuildIndexField("id");
    RebuildIndexField("name");
}

void TransitionDataRecord::Describe(ClassList<TransitionDataRecord>& it) {
    FIELDS(id, sourceStateID, destStateID, condition, playMode, fadeLength);
}

TransitionData::TransitionData() : KConfigDataTable("TransitionData", {.hasComments = true}) {}

void TransitionData::OnDataLoaded() { RebuildIndexField("id"); }

}  // namespace game
