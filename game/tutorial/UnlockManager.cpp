#include "game/tutorial/UnlockManager.hpp"

#include <vector>

#include "game/profile/UserData.hpp"
#include "game/tutorial/UnlockObj.hpp"

namespace game {
namespace {

void AddBits(UNLOCKINDEX bits) { Profile().curDataUnlockObj |= static_cast<int>(bits); }

}  // namespace

// ---- The mask

bool UnlockManager::IsUnlocked(UNLOCKINDEX bits) { return (Profile().curDataUnlockObj & static_cast<int>(bits)) != 0; }

void UnlockManager::ActiveUnlockObj(UNLOCKINDEX id) {
    AddBits(id);
    std::vector<std::string> opened;
    for (const auto& [key, lock] : dictUnlockObjs) {
        if (lock && !IsUnlocked(lock->curUnlockIndex)) continue;
        if (lock) lock->Active();
        opened.push_back(key);
    }
    for (const std::string& key : opened) RemoveUnlockObj(key);
}

void UnlockManager::UnlockFirstTutorial() { AddBits(UNLOCKINDEX::UNLOCK_TUTORIAL_FRIST_STORY); }

void UnlockManager::UnlockFirstAndFarmTutorial() { AddBits(UNLOCKINDEX::UNLOCK_TUTORIAL_FARM_STORY); }

void UnlockManager::UnlockAll() {
    AddBits(UNLOCKINDEX::ALL);
    for (const auto& [key, lock] : dictUnlockObjs)
        if (lock) lock->Active();
}

void UnlockManager::UnlockButtonChangeRegion() {
    if (IsUnlocked(UNLOCKINDEX::RG_CHANGE_RG)) return;
    AddBits(UNLOCKINDEX::RG_CHANGE_RG);
    const Ref<UnlockObj>* lock = dictUnlockObjs.Find("RG_CHANGE_RG");
    if (lock && *lock) (*lock)->Active();
}

// ---- The locks

void UnlockManager::AddUnlockObj(Ref<UnlockObj> lock) {
    if (!lock->curUnlockID.empty()) dictUnlockObjs.Set(lock->curUnlockID, lock);
}

void UnlockManager::RemoveUnlockObj(std::string_view key) { dictUnlockObjs.Remove(key); }

bool UnlockManager::CreateUnlockObjComponent(Ref<SceneObject> object, std::string_view key, UNLOCKINDEX bit) {
    const Ref<UnlockManager> manager = instance();
    if (!manager) return false;
    manager->RemoveUnlockObj(key);
    const Ref<UnlockObj> lock = object->Get<UnlockObj>();
    lock->curUnlockID = key;
    lock->curUnlockIndex = bit;
    lock->lsObj.push_back(object);
    return lock->Init();
}

}  // namespace game
