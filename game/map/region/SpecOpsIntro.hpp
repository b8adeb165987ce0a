#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Atlas;
class Label;
class Picture;
class Sprite;
class WidgetTween;
}  // namespace engine

namespace game {

/// What the next button does: start the mission, close the screen, or go on from the region's closing words.
enum class SpecOpsIntroState { Start, Finish, Dialog };

/// The screen before and after a special-ops mission: a strip of the region's five badges scrolls to one, which grows
/// and gets its briefing. The finish goes on from the picture that the intro left.
class SpecOpsIntro : public Component {
public:
    static inline Static<bool> hasIntroSpecOps;        ///< the intro was shown for the mission in play
    static inline Static<bool> willShowSpecOpsFinish;  ///< the region map plays the finish screen when it shows next
    static inline Static<bool> willNextRegion;         ///< closing it turns the region map to the next region

    /// In a region without badges the mission starts at once.
    void ShowIntroSpecOps(int region, int mission);
    /// Stamps the badge, then presents the next mission or the next region.
    void ShowIntroSpecOpsFinish();
    /// The next button.
    void StartSpecOps();

    static void Describe(ClassList<SpecOpsIntro>& it);

private:
    using Step = void (SpecOpsIntro::*)();

    void OnEnable() override;
    void Open(SpecOpsIntroState newState);
    void ShowNextButton();
    void Hide();

    bool InitInfo(int region, int mission);
    void FillStrip(Ref<Atlas> badges, int wonCount);
    void FillDetail(Ref<Atlas> badges, int mission);
    std::string NameOfMission(int mission) const;
    bool IsLastRegion() const;

    /// Each step starts tweens, and names the step that follows the last of them.
    void After(Ref<WidgetTween> tween, Step next);
    Routine AwaitTween(Ref<WidgetTween> tween, Step next);
    void ScrollInFromAfar(float delay);
    void ScrollToSpecOpsDone();
    void SpecOpsDetailAppearDone();
    void TweenScaleSpecOpsFinishDone();
    void IntroForNextSpecOps();
    void SpecOpsDetailFinishDone();
    void UpdateFinishStatus();
    void IntroForNextRegion();
    void ShowDialog();
    void ShowNextSpecOpsNextRegion();

    float itemsize = 310;  ///< from one badge of the strip to the next
    // Seconds.
    float timemovenextitem = 0.65f;
    float timetweenspecdetail = 0.35f;
    float timeinfoappear = 0.25f;

    Ref<Picture> regionBG;
    Ref<SceneObject> listspecops;
    // One for each badge of the strip.
    std::vector<Ref<Sprite>> specOps;
    std::vector<Ref<Label>> lbSpecOpsMissionIds;
    std::vector<Ref<SceneObject>> goChecks, goNones;  ///< the mark of a win; what stands for a missing picture
    // The badge that has grown.
    Ref<Sprite> specOpsDetail;
    Ref<Label> lbSpecOpsDetailMissionId, lbSpecOpsInfo;
    Ref<SceneObject> goSpecOpsDone, goSpecOpsNone;
    Ref<SceneObject> btnnext, Dialog, soi_Dialog;
    Ref<Label> textdialog, lbNext;

    SpecOpsIntroState state = SpecOpsIntroState::Start;
    int curregion = 0;
    int curspecopsmission = 0;
};

}  // namespace game
