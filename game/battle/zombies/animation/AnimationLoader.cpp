/*
 * Reads the animation tables from the config files into shared parts, one slot per family, and
 * hands them out. A load step fills a temporary table, puts a new part into the slot and lets it
 * build itself from the table. Transitions are built from the family's states and clips, so
 * loading them brings in those two where they are missing. The getters load on first demand, which
 * serves the families that `LoadAll` passes over.
 */
#include "game/battle/zombies/animation/AnimationLoader.hpp"

#include "engine/core/At.hpp"
#include "engine/core/Error.hpp"
#include "game/battle/zombies/animation/AnimationMapLoader.hpp"
#include "game/battle/zombies/animation/AnimationStatesLoader.hpp"
#include "game/battle/zombies/animation/AnimationTransitionsLoader.hpp"
#include "game/battle/zombies/animation/StateData.hpp"
#include "game/battle/zombies/animation/TransitionData.hpp"
#include "game/config/values/AnimationData.hpp"
#include "game/config/values/VariableData.hpp"
#include "game/framework/ConfigLoader.hpp"

namespace game {
namespace {

void Declare(AnimationVars& vars, const VariableDataRecord& row) {
    // A row of another type is passed over before its name is checked, so it neither declares a
    // variable nor counts as a duplicate.
    if (row.type != "bool" && row.type != "int" && row.type != "float") return;
    const AnimVariable variable(row.name);
    if (vars.ContainsVariable(variable)) Fail("the animation variable \"{}\" is declared twice", row.name);

    if (row.type == "bool") vars.Set(variable, true);
    if (row.type == "int") vars.Set(variable, 0);
    if (row.type == "float") vars.Set(variable, 0.f);
}

/// Leaves the table empty for a family that has none.
void FillFamilyTable(IConfigDataTable& table, AnimGlobalState family, std::string (AnimConfig::*path)() const) {
    if (!AnimConst::HasTables(family)) return;
    ConfigLoader::Fill(table, {(At(AnimConst::animCof, NumberOf(family)).*path)()});
}

}  // namespace

void AnimationLoader::ForEachFamily(bool isNeedLoaded, void (AnimationLoader::*step)(AnimGlobalState)) {
    // The slot number is the enum value, so `animCof` must keep the order of `AnimGlobalState`.
    // `Fly` takes part too: its parts are created, but from empty tables.
    for (std::size_t slot = 0; slot < AnimConst::animCof.size(); ++slot) {
        if (AnimConst::animCof[slot].isNeedLoaded == isNeedLoaded) (this->*step)(static_cast<AnimGlobalState>(slot));
    }
}

void AnimationLoader::LoadAll() {
    LoadVariables();
    LoadAllAnimation();
    LoadAllStates();
    LoadAllTransitions();
}

void AnimationLoader::LoadAllAnimation() { ForEachFamily(true, &AnimationLoader::LoadAnimation); }
void AnimationLoader::LoadAllStates() { ForEachFamily(true, &AnimationLoader::LoadStates); }
void AnimationLoader::LoadAllTransitions() { ForEachFamily(true, &AnimationLoader::LoadTransitions); }

void AnimationLoader::UnLoadAllAnimation() { ForEachFamily(false, &AnimationLoader::UnLoadAnimation); }
void AnimationLoader::UnLoadAllStates() { ForEachFamily(false, &AnimationLoader::UnLoadStates); }
void AnimationLoader::UnLoadAllTransitions() { ForEachFamily(false, &AnimationLoader::UnLoadTransitions); }

void AnimationLoader::LoadVariables() {
    VariableData table;
    ConfigLoader::Fill(table, {std::string(AnimConst::animVarFilename)});
    // Without earlier variables even an empty table goes on, so that `Variables` has something to
    // return.
    if (animVars && table.isEmpty()) return;
    // A reload starts from an empty set; otherwise the names of the last load would count as
    // declared twice.
    animVars = AnimationVars();
    for (const Row<VariableDataRecord> row : table) Declare(*animVars, *row);
}

void AnimationLoader::LoadAnimation(AnimGlobalState family) {
    AnimationData table;
    FillFamilyTable(table, family, &AnimConfig::animMapFilename);
    // Zombies that share the former part keep it alive; the new one serves those that ask later.
    // `at` throws for a family beyond the last slot, such as `Singer`, number 15.
    const auto clips = animMap.at(SlotOf(family)) = std::make_shared<AnimationMapLoader>();
    clips->LoadAllAnimationInFile(table);
}

void AnimationLoader::LoadStates(AnimGlobalState family) {
    StateData table;
    FillFamilyTable(table, family, &AnimConfig::animStateFilename);
    const auto states = animStates.at(SlotOf(family)) = std::make_shared<AnimationStatesLoader>();
    states->LoadAllState(table);
}

void AnimationLoader::LoadTransitions(AnimGlobalState family) {
    TransitionData table;
    FillFamilyTable(table, family, &AnimConfig::animTransFilename);
    const auto transitions = animTrans.at(SlotOf(family)) = std::make_shared<AnimationTransitionsLoader>();
    // Built from the states and clips as they are now. After a reload of either, load the
    // transitions again, which also gives new clips their events.
    transitions->LoadAllTransition(table, *StatesOf(family), *ClipsOf(family));
    ClipsOf(family)->AddClipEvents(*StatesOf(family));
}

const AnimationVars& AnimationLoader::Variables() {
    if (!animVars) LoadVariables();
    return *animVars;
}

std::shared_ptr<AnimationMapLoader> AnimationLoader::ClipsOf(AnimGlobalState family) {
    if (!animMap.at(SlotOf(family))) LoadAnimation(family);
    return animMap[SlotOf(family)];
}

std::shared_ptr<AnimationStatesLoader> AnimationLoader::StatesOf(AnimGlobalState family) {
    if (!animStates.at(SlotOf(family))) LoadStates(family);
    return animStates[SlotOf(family)];
}

std::shared_ptr<AnimationTransitionsLoader> AnimationLoader::TransitionsOf(AnimGlobalState family) {
    if (!animTrans.at(SlotOf(family))) LoadTransitions(family);
    return animTrans[SlotOf(family)];
}

}  // namespace game
