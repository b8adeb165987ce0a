#pragma once

#include "game/framework/ManualSingletonMono.hpp"

namespace game {

/// Runs the tutorial stories. It stands in the hub's scene.
class TutorialManager : public ManualSingletonMono<TutorialManager> {
public:
    static constexpr std::size_t StoryCount = 4;

    bool isTutorialCanSave = true;  ///< false during steps from which a story could not go on after a restart

    /// After a local load: gives the profile a step for each story that it lacks one for.
    static void LoadDataTutorial();

    static bool IsFirstStoryPlaying();
    /// Whether any tutorial is running.
    static bool IsTutorialActive();

    static void Describe(ClassList<TutorialManager>&) {}
};

}  // namespace game
