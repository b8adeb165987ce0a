#include "game/tutorial/UnlockObj.hpp"

#include "engine/core/ClassList.hpp"

namespace game {

void UnlockObj::Describe(ClassList<UnlockObj>& it) { FIELDS(curUnlockID, curUnlockIndex, lsObj); }

void UnlockObj::OnStart() {
    if (!isInit) Init();
}

void UnlockObj::OnFrame() {
    if (UnlockManager::IsUnlocked(curUnlockIndex))
        Active();
    else
        ShowObj(false);
}

bool UnlockObj::Init() {
    isInit = true;
    if (UnlockManager::IsUnlocked(curUnlockIndex)) {
        Active();
        return false;
    }
    AddNodeUnlock();
    return true;
}

bool UnlockObj::Active() {
    ShowObj(true);
    DeleteNodeUnlock();
    return true;
}

void UnlockObj::ShowObj(bool show) {
    for (const Ref<SceneObject> hidden : lsObj)
        if (hidden) hidden->SetOn(show);
}

void UnlockObj::AddNodeUnlock() {
    if (const Ref<UnlockManager> manager = UnlockManager::instance()) manager->AddUnlockObj(this);
}

}  // namespace game
