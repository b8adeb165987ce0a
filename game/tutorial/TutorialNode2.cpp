#include "game/tutorial/TutorialNode2.hpp"

#include "game/profile/UserData.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {

void TutorialNode2::UpdateByTutorial() {
    if (*ZTutorialManager::isActiveTutorial2) TutorialNode::UpdateByTutorial();
}

int TutorialNode2::StepOfTrack() const { return Profile().tutorialStep2; }

void TutorialNode2::Advance() { Profile().tutorialStep2 = Add(StepOfTrack(), 1); }

void TutorialNode2::SetIsTutorialPlay(bool isPlaying) { *ZTutorialManager::isTutorialPlay2 = isPlaying; }

}  // namespace game
