/*
 * Checks the animation content without playing it: first the shared variable table, then the three
 * tables of each family. Within a family it follows the references from states to clip rows and
 * from clip rows to clip files, and reports those that lead nowhere. Transitions are only checked
 * as a table; their states are compared when they are loaded.
 */
#include "game/battle/zombies/animation/CheckAnimationTables.hpp"

#include "engine/animation/Clip.hpp"
#include "engine/assets/ContentCheck.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "game/battle/zombies/animation/AnimConst.hpp"
#include "game/battle/zombies/animation/StateData.hpp"
#include "game/battle/zombies/animation/TransitionData.hpp"
#include "game/config/CheckTables.hpp"
#include "game/config/values/AnimationData.hpp"
#include "game/config/values/VariableData.hpp"

namespace game {
namespace {

void CheckFamily(ContentCheck& check, const AnimConfig& family) {
    AnimationData clips;
    StateData states;
    TransitionData transitions;
    CheckTableFile(check, clips, family.animMapFilename());
    CheckTableFile(check, states, family.animStateFilename());
    CheckTableFile(check, transitions, family.animTransFilename());

    for (const Row<AnimationDataRecord> clip : clips) {
        if (!Resources::Get<Clip>(std::string(AnimConst::ClipFolder) + clip->fileName))
            check.Report(family.animMapFilename() + ".txt", "there is no clip " + clip->fileName);
    }
    for (const Row<StateDataRecord> state : states) {
        // `animID` is a position in the clip table, as it is in `AnimationMapLoader::animData`.
        if (!clips.RowAt(state->animID))
            check.Report(family.animStateFilename() + ".txt", state->name + " has no clip");
    }
}

}  // namespace

void CheckAnimationTables(ContentCheck& check) {
    VariableData variables;
    CheckTableFile(check, variables, AnimConst::animVarFilename);
    for (const AnimConfig& family : AnimConst::animCof) {
        if (family.tableName.empty()) continue;
        // For a family not marked as needed, the state table decides: if it exists, all three
        // tables are checked, and if not, the family is passed over without a report.
        if (family.isNeedLoaded || Resources::Get<TextAsset>(family.animStateFilename())) CheckFamily(check, family);
    }
}

}  // namespace game
