#pragma once

#include <string>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/tutorial/TutorialManager.hpp"

namespace engine {
class TouchArea;
}

namespace game {

/// Runs one step of a tutorial story. It stands on a control or another object of a scene, registers under a name when
/// that starts, and waits to be activated by the step of that name. It goes when its step ends.
///
/// Other nodes, and templates, can have it run one of the named operations below.
class INode : public Component {
public:
    using STORIES = TutorialManager::STORIES;

    STORIES storyId = STORIES::FIRSTSTORY;
    std::string controlId;
    bool isActive = false;  ///< its step is running
    bool isChangeSubMapState = false;

    virtual bool Active(const ConfigStoryLine& story);
    /// Takes back what its step has put on the screen, when the story ends without it.
    virtual void Withdraw() {}
    /// What its step waits for the player to press; none for a step that waits for something else.
    virtual Ref<TouchArea> AskedControl() const { return nullptr; }

    // ---- The named operations ---------------------------------------------------------------------------------------

    void CheckNewAction() {}
    void PauseAllZombie();
    void ResumeAllZombie();
    void StartShoting();
    void LoadTutorialScene();

    /// Ends the first story when the player cannot pay for the next part of the gun in the first slot.
    void CheckMonneyUpgradeGun();

    bool IsUnlockRegionByGun();
    bool CheckPassRequireWarningRestrictGun() { return IsUnlockRegionByGun(); }
    bool CheckHaveShotGun();
    bool CheckHaveRiffleGun();
    bool CheckUpdateGun();
    bool CheckGunTrial();

    void TurnOffScrollBarGunList();
    void TurnOnScrollBarGunList();
    void LockItemShopOnTutorial();
    void UnLockItemShopOnTutorial();

    static void Describe(ClassList<INode>& it);

protected:
    void OnStart() override;

    /// Ends its step, or with `isEndStory` its whole story.
    void End(bool isEndStory = false);
    bool IsSameTypeNPCGirl() const;

    /// Runs the operation of this name later in the frame, after the step has ended.
    void Send(std::string_view message);

    // Darken all but one control, and take that away. In a battle the zombies wait meanwhile.
    void ShowAnimTranferent(const ConfigStoryLine& story, Ref<TouchArea> box);
    void ResetAnimTranferent(Ref<TouchArea> box);
};

}  // namespace game
