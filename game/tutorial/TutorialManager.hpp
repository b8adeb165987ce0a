#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Event.hpp"
#include "engine/core/OrderedMap.hpp"
#include "game/battle/player/UpgradeWeaponRecord.hpp"
#include "game/framework/ManualSingletonMono.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/tutorial/StoryLine.hpp"

namespace game {

class NPCGirl;
class TutorialDarkNode;

/// Leads a new player through four stories, one after the other. A story is a table of steps; each step names a
/// control, and waits until a node (`INode`) has registered under that name. The node runs the step and reports its
/// end. The profile keeps the step of each story, and is saved only where a story can go on after a restart.
///
/// It stands in the hub's scene. The questions below it answers from the profile alone, also without a manager.
class TutorialManager : public ManualSingletonMono<TutorialManager> {
public:
    enum class STORIES { FIRSTSTORY, SPPECIAL_MISSION, FARM_MISSION, DAILY_MISSION, TOTALSTORIES };

    /// Points of a story that the game asks about.
    enum class SPECSTEP {
        NONE = 0,  ///< the whole story
        LOAD_FIRST_BATTLE = 2,
        NPCTALK_SKIP_TUTORIAL = 6,
        PLAYGAME_FIRST_MISSION = 14,
        ACTION_WAIT_FOR_SHOW_BIGMAP = 15,
        GO_GUN_SHOP = 19,
        PLAY_REGION1_MISSION2 = 29,
        END_MISSION_2 = 32,
        NPC_TALK_UPGRADE = 33,
        UPGRADE_FIRST_GUN = 40,
        FARM_WAIT_ACTION_REGION = 202,
        NPC_TALK_FARM = 206,
        BUY_SHOTGUN = 212,
        ACTION_WAIT_FOR_WIN_GAME_FARM = 222,
        END_FIRST_STORY = -1,
        END_SPECOPS = -2,
        END_FARM = -3,
        END_DAILY_MISSION = -4,
    };
    enum class INODES { CALL_MESSAGE, ENTER_SCENE, NPC_TALK, UI_INTERACTIVE, WAIT_ENTER_GAME, WAIT_TIME };

    static constexpr std::size_t StoryCount = static_cast<std::size_t>(STORIES::TOTALSTORIES);

    bool isInit = false;                  ///< the stories run
    std::vector<std::string> storyFiles;  ///< the tables of the stories, in the order of `STORIES`
    Ref<TutorialDarkNode> tutorialDarkNode;
    Ref<NPCGirl> npcGirl;        ///< speaks for every node that has no guide of its own
    Ref<SceneObject> stepCover;  ///< takes every touch from a step's end until the next has had its turn to show
    OrderedMap<std::string, Ref<INode>> dictNodes;  ///< by the name of the control

    // Steps and nodes set these; the rest of the game only reads them.
    bool isTutorialCanSave = true;          ///< false during steps from which a story could not go on after a restart
    bool isStopShooting = false;            ///< the player may not fire
    bool isLockAllControlGamePlay = false;  ///< the player may not turn
    bool isTutorialActive = false;          ///< the current step holds popups and the back key
    bool isSkipTutorial = false;            ///< the next battle still lends the first story's gun

    // What nodes wait for. Other classes raise them.
    Event<> OnShowBigMap;  ///< a second after the world map was shown
    Event<> OnShowRegion;
    Event<> OnShowWarningGroupRestrictGun;  ///< a mission needs a gun that the player has yet to buy
    Event<> OnWinGame;
    Event<> OnReloadGun;  ///< the clip has fallen below a fifth

    // ---- TutorialManager.cpp: running the stories -------------------------------------------------------------------

    /// On entering the game: begins the stories, or skips them all in a game without first-play tutorials.
    void Init();

    /// After a local load: gives the profile a step for each story that it lacks one for.
    static void LoadDataTutorial();

    /// A node that has no name, or whose story has ended, is not taken.
    void AddNode(Ref<INode> node);
    void RemoveNode(const INode& node);
    void RemoveNode(STORIES story);
    static bool CheckActive(const INode& node);
    Ref<INode> GetCurNodeActive() const;

    /// Whether the next step of the node's story runs on a control whose name contains `type`.
    bool IsSameTypeNPCGirl(const INode& node, std::string_view type) const;

    /// Makes a control one that a story's step can name, and wait for the player to use. With `isCreate` false the
    /// object carries the node already.
    static void CreateINodeComponent(Ref<SceneObject> object, INODES node, STORIES story, std::string_view controlId,
                                     bool isCreate, bool isEnableBoxCol, bool isSendMessage, std::string_view message);

    /// Called by the node: goes on to the next step, or ends the whole story. The node goes.
    void EndStep(INode& node, bool isEndStory);

    /// Ends every story at whatever step it stands.
    void SkipTutorial();
    /// Ends one story, and begins the next.
    void SetEndTutorial(STORIES story);
    /// Ends a story that the player has left, and whose goal he has passed another way.
    void EndStoryLeftBehind();
    /// A store purchase ends every story.
    static void PurchaseForEndTutorial();
    /// The world map has come up, and `OnShowBigMap` follows after these seconds.
    void ExpectBigMap(float seconds);

    static void Describe(ClassList<TutorialManager>& it);

    // ---- TutorialManager_Checkpoints.cpp: what the rest of the game asks --------------------------------------------

    static STORIES GetStoriesID(int index);

    /// Whether the story is running and stands before, or around, a checkpoint.
    static bool IsTutorialPlay(STORIES story, SPECSTEP specStep);
    static bool IsFirstStoryPlaying() { return IsTutorialPlay(STORIES::FIRSTSTORY, SPECSTEP::NONE); }
    static bool IsTutorialPassed(STORIES story, SPECSTEP checkpoint);

    static bool IsTutorialEndByStory(STORIES story);
    static bool IsEndTutorialFirstStory() { return IsTutorialEndByStory(STORIES::FIRSTSTORY); }
    static bool IsEndTutorialSpecOps() { return IsTutorialEndByStory(STORIES::SPPECIAL_MISSION); }
    static bool IsEndTutorialFarm() { return IsTutorialEndByStory(STORIES::FARM_MISSION); }
    static bool IsEndTutorialDailyMission() { return IsTutorialEndByStory(STORIES::DAILY_MISSION); }
    static bool IsTutorialEnd();

    static bool IsShowInterstitialAds();

    /// Whether the guide is on the screen, and waits for the player to press something there. Only meanwhile does a
    /// step hold back zombies, popups and the region map's swipes: its player may have gone another way.
    static bool IsLeading();
    /// In a battle: those on the field hardly move, and no others come, until they are let go.
    static void HoldZombies(bool areHeld);
    static bool AreZombiesHeld();
    /// Whether popups are held back.
    static bool IsShowPopup();
    /// Whether the back key does nothing.
    static bool IsBreakBackKey();
    /// Whether a story keeps the player, or else the protected victim, from dying.
    static bool IsImmortal(bool isPlayer);

    /// The main mission of the first region with which the supply run's story begins.
    static constexpr int MissionThatOpensFarm = 4;

    static bool IsUnlockMissionByRegion(int mission, int region);
    /// Whether the player's gun passes the mission without a warning.
    static bool IsUnlockRegionByGunData(int mission, RegionMissionType type);
    static bool CheckTutoOnMap();

    /// The strong gun that the first story lends until the player has been to the shop.
    Row<UpgradeWeaponRecord> GetTutorialGun();

private:
    void OnCreate() override;
    void OnFrame() override;

    StoryLine& LineOf(STORIES story) { return stories[static_cast<std::size_t>(story)]; }
    const StoryLine& LineOf(STORIES story) const { return stories[static_cast<std::size_t>(story)]; }

    static void SetCurStepStories(STORIES story, int step);
    void CheckActiveStory();
    void ActiveStory(STORIES story);
    bool MoveTo(STORIES story, int step);
    void LeaveStory(STORIES story);
    void ReleasePlayer();
    static void CheckUnlockUI();
    static void ReportEndedStories();

    void CoverUntilNextStep(float secondsUntilDue = 0);
    void CheckHold();
    bool HasLeftTheWay() const;
    void ActiveOrUpdate(StoryLine& line);
    bool IsGateOpen(STORIES story);
    void Activate(StoryLine& line);

    std::array<StoryLine, StoryCount> stories;
    int coveredFrames = 0;      ///< for how many more `stepCover` stays
    double lastActiveStep = 0;  ///< real time
    double nextGunCheck = 0;    ///< real time; what a mission asks of the gun is not worked out in every frame
    std::optional<UpgradeWeaponRecord> lentGun;
};

}  // namespace game
