#pragma once

#include "game/tutorial/TutorialNode.hpp"

namespace game {

/// A step of the sniper mission's tutorial, which leaves more room around the control.
class TutorialNodeSniper : public TutorialNode {
public:
    /// The scope is pressed before its step shows, and that counts.
    void OnPress(bool isDown) override;

private:
    int StepOfTrack() const override;
    void Advance() override;
    void SetIsTutorialPlay(bool isPlaying) override;
    bool IsDragControl() const override;
    void ForgetEarlyUses() override {}
    void Surround(TutorialNodeOB& overlay, const Rect& hole) override;
};

}  // namespace game
