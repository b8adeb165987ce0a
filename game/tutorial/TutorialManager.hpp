#pragma once

#include "engine/core/Event.hpp"
#include "game/framework/ManualSingletonMono.hpp"

namespace game {

/// Runs the tutorial stories. It stands in the hub's scene.
class TutorialManager : public ManualSingletonMono<TutorialManager> {
public:
    enum class STORIES { FIRSTSTORY, SPPECIAL_MISSION, FARM_MISSION, DAILY_MISSION };
    /// A stretch of a story's steps; `NONE` is the whole story.
    enum class SPECSTEP { NONE };
    enum class INODES { CALL_MESSAGE, ENTER_SCENE, NPC_TALK, UI_INTERACTIVE, WAIT_ENTER_GAME, WAIT_TIME };

    static constexpr std::size_t StoryCount = 4;

    bool isTutorialCanSave = true;          ///< false during steps from which a story could not go on after a restart
    bool isStopShooting = false;            ///< the player may not fire
    bool isLockAllControlGamePlay = false;  ///< no control of the battle answers
    bool isTutorialStepActive = false;      ///< a step is waiting for the player

    Event<> OnShowBigMap;  ///< a second after the world map was shown
    Event<> OnShowRegion;
    Event<> OnShowWarningGroupRestrictGun;  ///< a mission needs a gun that the player has yet to buy
    Event<> OnWinGame;
    Event<> OnReloadGun;  ///< the clip has fallen below a fifth

    /// Whether a story keeps the player, or else the protected victim, from dying.
    static bool IsImmortal(bool isPlayer);

    /// After a local load: gives the profile a step for each story that it lacks one for.
    static void LoadDataTutorial();

    /// A store purchase ends every story.
    static void PurchaseForEndTutorial();

    /// Makes a control one that a story's step can name, and wait for the player to use.
    static void CreateINodeComponent(Ref<SceneObject> object, INODES node, STORIES story, std::string_view controlId,
                                     bool isCreate, bool isEnableBoxCol, bool isSendMessage, std::string_view message);

    static bool IsTutorialPlay(STORIES story, SPECSTEP step);
    static bool IsFirstStoryPlaying();
    static bool IsEndTutorialSpecOps();
    /// Whether any tutorial is running.
    static bool IsTutorialActive();
    /// Whether the current step locks the back key.
    static bool IsBreakBackKey();

    static void Describe(ClassList<TutorialManager>&) {}
};

}  // namespace game
