#pragma once

#include <vector>

#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// The tutorials whose steps a table describes: the first game, the invitation of friends, and the sniper mission.
/// Each keeps its step in the profile; a `TutorialNode` runs a step on the control that it stands on.
///
/// No flow starts a node: the stories of `TutorialManager` guide the player now. So the first game's track counts as
/// over from the program's start on, which is what the rest of the game asks for.
class ZTutorialManager : public Component {
public:
    enum class TUTORIALDATA { FRISTGAME, INVIFRIEND, SNIPER };

    /// Whether a step of these tracks holds the player. It never does, since no template carries a step; screens and
    /// rules ask it all the same. `TutorialManager` knows what guides the player.
    static bool IsRunning() { return *isTutorialPlay || *isActiveTutorial2 || *isActiveTutorial3; }

    // Only the tracks themselves read these. A track plays from its first node's showing until it is completed.
    static inline Static<bool> isTutorialPlay, isTutorialPlay2, isTutorialPlay3;
    static inline Static<bool> isActiveTutorial2;         ///< the friends' track holds the world map's buttons
    static inline Static<bool> isActiveTutorial3;         ///< the sniper's track waits for the scope
    static inline Static<bool> isSlowMotion;              ///< see `TutorialManager::AreZombiesHeld`
    static inline Static<bool> callLoadGameFromTutorial;  ///< a cloud load was started from the first tutorial
    static inline Static<std::vector<int>> stepNPCCanShow;
    static inline Static<std::vector<int>> tutoAssistCanShow;  ///< steps of the first game; see `TutorialAssist`

    TUTORIALDATA curTDATA = TUTORIALDATA::FRISTGAME;  ///< the track that a tap on the guide's panel serves
    int curNpcStep = 0;                               ///< how far the guide's talk has come. Nothing reads it.

    /// The next step of the first game. The end of its first phase ends it.
    static void Advance();
    /// Ends the first game's track, which pays a free turn on every wheel.
    static void CompleteTutorial();
    /// The same after a cloud load, whose profile has had its free turns.
    static void CompleteTutorialToRestartGame();
    static void CompleteTutorial2();
    static void CompleteTutorialSniper();

    static void LockAllControl(bool isLocked);
    static void AddIDNpcNext(int id);
    /// From now on the hint of this step may be shown.
    static void AddTutoAssistShow(int id);
    static bool IsActiveTutorial2();
    static bool IsActiveTutorialSniper();

    /// An overlay for a node; none outside battles, whose scene has the pool.
    static Ref<SceneObject> CreateTutorialNodeOB();
    static void FreeTutorialNodeOB(Ref<SceneObject> overlay);

    void SkipTutorial();
    void NPCClick();
    void AutoPlay();

    static void Describe(ClassList<ZTutorialManager>& it);

private:
    void OnStart() override;
};

}  // namespace game
