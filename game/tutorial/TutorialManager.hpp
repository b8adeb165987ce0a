#pragma once

#include "engine/core/Event.hpp"
#include "game/framework/ManualSingletonMono.hpp"

namespace game {

/// Runs the tutorial stories. It stands in the hub's scene.
class TutorialManager : public ManualSingletonMono<TutorialManager> {
public:
    static constexpr std::size_t StoryCount = 4;

    bool isTutorialCanSave = true;          ///< false during steps from which a story could not go on after a restart
    bool isStopShooting = false;            ///< the player may not fire
    bool isLockAllControlGamePlay = false;  ///< no control of the battle answers

    Event<> OnWinGame;
    Event<> OnReloadGun;  ///< the clip has fallen below a fifth

    /// Whether a story keeps the player, or else the protected victim, from dying.
    static bool IsImmortal(bool isPlayer);

    /// After a local load: gives the profile a step for each story that it lacks one for.
    static void LoadDataTutorial();

    static bool IsFirstStoryPlaying();
    static bool IsEndTutorialSpecOps();
    /// Whether any tutorial is running.
    static bool IsTutorialActive();
    /// Whether the current step locks the back key.
    static bool IsBreakBackKey();

    static void Describe(ClassList<TutorialManager>&) {}
};

}  // namespace game
