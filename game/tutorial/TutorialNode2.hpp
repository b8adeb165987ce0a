#pragma once

#include "game/tutorial/TutorialNode.hpp"

namespace game {

/// A step of the invitation of friends. It stands still while that is not active.
class TutorialNode2 : public TutorialNode {
public:
    void UpdateByTutorial() override;

private:
    int StepOfTrack() const override;
    void Advance() override;
    void SetIsTutorialPlay(bool isPlaying) override;
    void ForgetEarlyUses() override {}
};

}  // namespace game
