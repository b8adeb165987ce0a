#pragma once

#include <vector>

#include "game/hub/enums/SceneID.hpp"
#include "game/tutorial/INode.hpp"

namespace game {

// The nodes that wait for something, or do one thing at once.

/// Runs a named operation, which some stories end with.
class INodeCallMessage : public INode {
public:
    std::string Message;
    int timeWait = 0;  ///< not waited for

    bool Active(const ConfigStoryLine& story) override;
    static void Describe(ClassList<INodeCallMessage>& it);

private:
    void OnFrame() override;

    bool isSent = false;
};

/// Waits until a certain scene was loaded.
class INodeEnterScene : public INode {
public:
    SceneID sceneID{};

    bool Active(const ConfigStoryLine& story) override;
    static void WaitForEnterScene() {}
    static void Describe(ClassList<INodeEnterScene>& it);

private:
    void SceneLoaded();
};

/// Waits for something that happens in the game.
class INodeOnAction : public INode {
public:
    enum class ACTION_TYPE {
        NONE,
        RELOADGUN,
        SHOW_BIGMAP,
        SHOW_REGION,
        SHOW_WARNING_GROUP_RESTRICT_GUN,
        WIN_GAME,
        CLAIM_DAILY_REWARD
    };

    ACTION_TYPE _actionType = ACTION_TYPE::NONE;

    bool Active(const ConfigStoryLine& story) override;
    void OnActionCompleted();
    /// The player may not fire any more.
    void OnActionReloadCompleted();
    static void Describe(ClassList<INodeOnAction>& it);
};

/// Switches objects and touch areas on and off.
class INodeShowHideObj : public INode {
public:
    std::vector<Ref<SceneObject>> lsObjShow, lsObjHide;
    std::vector<Ref<TouchArea>> lsColShow, lsColHide;

    bool Active(const ConfigStoryLine& story) override;
    static void Describe(ClassList<INodeShowHideObj>& it);
};

/// Waits until content or code says that the game was entered.
class INodeWaitEnterGame : public INode {
public:
    void IsEnterGameTrigger();
    static void Describe(ClassList<INodeWaitEnterGame>& it);
};

class INodeWaitTime : public INode {
public:
    int timeWait = 0;  ///< whole seconds

    bool Active(const ConfigStoryLine& story) override;
    static void Describe(ClassList<INodeWaitTime>& it);

private:
    void OnFrame() override;

    double timeEnd = 0;  ///< real time
};

}  // namespace game
