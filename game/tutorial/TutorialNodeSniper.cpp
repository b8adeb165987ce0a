#include "game/tutorial/TutorialNodeSniper.hpp"

#include "game/profile/UserData.hpp"
#include "game/tutorial/TutorialNodeOB.hpp"
#include "game/tutorial/ZTutorialManager.hpp"

namespace game {

int TutorialNodeSniper::StepOfTrack() const { return Profile().tutorialStep3; }

void TutorialNodeSniper::Advance() { Profile().tutorialStep3 = Add(StepOfTrack(), 1); }

void TutorialNodeSniper::SetIsTutorialPlay(bool isPlaying) { *ZTutorialManager::isTutorialPlay3 = isPlaying; }

bool TutorialNodeSniper::IsDragControl() const { return idControl == 211; }

void TutorialNodeSniper::OnPress(bool isDown) {
    if (isDown && HasReachedStep() && (!isShowing || IsDragControl())) ++useCount;
}

void TutorialNodeSniper::Surround(TutorialNodeOB& overlay, const Rect& hole) {
    overlay.Darken(hole, {160, 800}, 100);
    const Vec2 frame = TutorialNodeOB::FrameScaleFor(hole.Size());
    if (!IsDragControl()) return overlay.ShrinkFrame(frame);
    overlay.ShrinkFrame(frame * Vec2(1 / 4.5f, 2.6f), {0, 130});
}

}  // namespace game
