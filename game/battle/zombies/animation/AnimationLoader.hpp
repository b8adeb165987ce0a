#pragma once

#include <array>
#include <memory>
#include <optional>

#include "game/Game.hpp"
#include "game/battle/zombies/animation/AnimConst.hpp"
#include "game/battle/zombies/animation/AnimationVars.hpp"

namespace game {

class AnimationMapLoader;
class AnimationStatesLoader;
class AnimationTransitionsLoader;

/// Holds the animation tables of the zombie families, so that each is read once for all zombies. The hub owns it.
///
/// A table that cannot be read is logged and counts as empty. The families without a slot (`Singer`, `Sailor`) throw.
class AnimationLoader {
public:
    /// One for each family; empty until loaded.
    template <class Part>
    using Slots = std::array<std::shared_ptr<Part>, AnimConst::ANIM_NAME_OF_GLOBAL_STATE>;

    std::optional<AnimationVars> animVars;  ///< the declared variables with their first values; none until loaded
    Slots<AnimationMapLoader> animMap;
    Slots<AnimationStatesLoader> animStates;
    Slots<AnimationTransitionsLoader> animTrans;

    /// The variables, and all parts of the families that are kept loaded.
    void LoadAll();
    void LoadAllVariables() { LoadVariables(); }
    void LoadAllAnimation();
    void LoadAllStates();
    void LoadAllTransitions();

    /// A table without rows leaves the variables as they were. A name that stands twice throws.
    void LoadVariables();
    // Each replaces that part of the family.
    void LoadAnimation(AnimGlobalState family);
    void LoadStates(AnimGlobalState family);
    void LoadTransitions(AnimGlobalState family);

    // Each loads its part first, if that is not loaded.
    const AnimationVars& Variables();
    std::shared_ptr<AnimationMapLoader> ClipsOf(AnimGlobalState family);
    std::shared_ptr<AnimationStatesLoader> StatesOf(AnimGlobalState family);
    std::shared_ptr<AnimationTransitionsLoader> TransitionsOf(AnimGlobalState family);

    /// Each spares the families that are kept loaded.
    void UnLoadAllAnimation();
    void UnLoadAllStates();
    void UnLoadAllTransitions();

    void UnLoadAnimation(AnimGlobalState family) { animMap.at(SlotOf(family)).reset(); }
    void UnLoadStates(AnimGlobalState family) { animStates.at(SlotOf(family)).reset(); }
    void UnLoadTransitions(AnimGlobalState family) { animTrans.at(SlotOf(family)).reset(); }
    /// Drops everything.
    void UnLoad() { *this = {}; }

private:
    static std::size_t SlotOf(AnimGlobalState family) { return static_cast<std::size_t>(family); }
    void ForEachFamily(bool isNeedLoaded, void (AnimationLoader::*step)(AnimGlobalState));
};

}  // namespace game
