#include "game/hub/ZSystem.hpp"

#include <utility>

#include "engine/scene/ObjectPool.hpp"
#include "game/profile/UserData.hpp"

namespace game {

ZSystem::ZSystem() : userData(std::make_unique<UserData>()) {}

ZSystem::~ZSystem() = default;

void ZSystem::Describe(ClassList<ZSystem>& it) {
    FIELDS(isLoadData, isShowFirstPlay, linkRateInStore, idFanpapeFacebook, receiveGoldLiked, paymentObj, goSuperMenu,
           splashScreenControlButtons, btnLoad, btnSave, goLangChoose, goGameLogo, arrLangOB, goOver, goPopup, meshPool,
           explorerPool);
}

void ZSystem::RunRoutineOnHub(Routine routine) { Run(std::move(routine)); }

}  // namespace game
