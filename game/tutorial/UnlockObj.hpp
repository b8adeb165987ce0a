#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/tutorial/UnlockManager.hpp"

namespace game {

/// Hides objects until their bit is unlocked; then it shows them and goes.
class UnlockObj : public Component {
public:
    std::string curUnlockID;  ///< its key with the manager; a lock without one opens only by its own look at the mask
    UNLOCKINDEX curUnlockIndex = UNLOCKINDEX::NONE;
    std::vector<Ref<SceneObject>> lsObj;  ///< what it hides and shows
    bool isInit = false;

    /// Opens, or else registers with the manager; answers whether it is locked.
    bool Init();
    virtual bool Active();
    void ShowObj(bool show);
    void AddNodeUnlock();
    void DeleteNodeUnlock() { Destroy(); }

    static void Describe(ClassList<UnlockObj>& it);

private:
    void OnStart() override;
    void OnFrame() override;
};

}  // namespace game
