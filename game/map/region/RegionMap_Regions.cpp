/*
 * Shows one page of the region map at a time and turns between pages. ChangeRegion is the centre:
 * it stores the region id, redraws the page through ShowPage, builds the icons, selects a mission
 * if the region is open, and then has the state of the region's scene checked. SlideBy reaches it
 * through a routine that moves the picture out and in, while ismovebg keeps a second slide from
 * starting. The last page lies one past the last region and only announces more to come.
 */
#include "engine/assets/Image.hpp"
#include "engine/core/Text.hpp"
#include "engine/tween/WidgetTweenKinds.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Picture.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/map/ConfigRegion.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/map/region/RegionPictures.hpp"
#include "game/map/region/TextIds.hpp"
#include "game/tutorial/TutorialManager.hpp"
#include "game/ui/PlainBoxes.hpp"
#include "game/ui/SwitchButton.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

constexpr float SlideSeconds = 0.125f;
constexpr float SlideWidth = 2000;

/// A locked region has pictures of its own, which give less away.
Ref<Image> PictureOfPage(int regionId, std::string_view endingWhenLocked) {
    // Page 1 asks for the small picture of region 0, and the last page for the large picture of a
    // region that does not exist; both get none.
    if (regionId < 1 || regionId >= RegionMap::GetMaxRegionId()) return nullptr;
    return LoadRegionPicture(regionId, regionId > RegionMap::GetLastestUnlockedRegionId() ? endingWhenLocked : "");
}

Ref<Image> LargePicture() { return PictureOfPage(RegionMap::GetCurRegionId(), "_lock"); }

Ref<Image> SmallPicture() { return PictureOfPage(RegionMap::GetCurRegionId() - 1, "_info"); }

void SlidePicture(Picture& picture, float fromX, float toX) {
    const Ref<TweenPosition> slide = picture.Get<TweenPosition>();
    if (!slide) return;
    slide->from = {fromX, 0, 0};
    slide->to = {toX, 0, 0};
    slide->duration = SlideSeconds;
    slide->Restart();
}

}  // namespace

int RegionMap::GetLastestUnlockedRegionId() { return ZSystem::instance()->regionManager().curActiveRegion; }

// With MaxRegion() at 9 this is 10: pages 1 to 9 are regions and page 10 is the coming-soon page.
int RegionMap::GetMaxRegionId() { return ZSystem::instance()->regionManager().MaxRegion() + 1; }

bool RegionMap::IsUnlockMissionByRegion(int missionId, int regionId) {
    return RegionManager::GetCurProgress(regionId, RegionMissionType::Main) >= missionId;
}

void RegionMap::ChangeRegion(int regionId, bool forceChange) {
    // LatestRegion is resolved before the comparison, so asking for it while that region is
    // already shown redraws nothing unless forced.
    if (regionId == LatestRegion) regionId = GetLastestUnlockedRegionId();
    if (regionId != GetCurRegionId() || forceChange) {
        *curRegionId = regionId;
        ZSystem::instance()->regionManager().SetRegion(regionId);
        ShowPage();
        BuildIcons();
        if (!IsRegionLock()) SelectInShownRegion(forceChange);
    }
    CheckingCDNRegionStatus();
}

void RegionMap::ShowPage() {
    const bool isLocked = IsRegionLock();
    const bool isComingSoon = GetCurRegionId() >= GetMaxRegionId();
    ShowRegionPicture();
    ShowPreviousRegion();
    ShowRegionName();
    for (const Ref<SceneObject> ofOpenRegion : {iconList, infoPanel, startBtn}) ofOpenRegion->SetOn(!isLocked);
    lockPanel->SetOn(isLocked);
    completepanel->SetOn(false);
    lockIcon->SetOn(isLocked && !isComingSoon);
    lockText->SetOn(isComingSoon);
    SwitchButton(*btnPrevRegion, GetCurRegionId() > 1);
    SwitchButton(*btnNextRegion, !isComingSoon);
    btncheat_unlockallregion->SetOn(ZSystem::instance()->isUseCheat && !isLocked);
}

void RegionMap::ShowRegionPicture() {
    // Runs now and again when the bundle arrives. It looks up the current page each time, so a
    // late bundle of a page already left cannot put up the wrong picture.
    const auto show = [this] {
        regionWaitingIcon->SetOn(false);
        regionBG->SetImage(LargePicture());
    };
    show();
    if (regionBG->GetImage() || GetCurRegionId() >= GetMaxRegionId()) return;
    regionWaitingIcon->SetOn(FetchRegionPictures(GetCurRegionId(), On(this, show)));
}

void RegionMap::ShowPreviousRegion() {
    const auto showPicture = [this] {
        regionBG_Mini->SetImage(SmallPicture());
        regionBefore->SetOn(static_cast<bool>(regionBG_Mini->GetImage()));
    };
    showPicture();
    const int previous = GetCurRegionId() - 1;
    // Nothing comes before the first region; showPicture has already hidden the panel for want of
    // a picture.
    if (previous < 1) return;
    const Row<RegionConfig> region = ConfigManager::instance()->configRegion()->GetConfigById(previous);
    regionBeforeName->SetText(ZUtil::GetString(region->RegionName));
    if (!regionBG_Mini->GetImage()) FetchRegionPictures(previous, On(this, showPicture));
}

void RegionMap::ShowRegionName() {
    const bool isRegion = GetCurRegionId() < GetMaxRegionId();
    regionName->SetText(Upper(ZUtil::GetString(isRegion ? ShownRegion().GetRegionName() : "COMING SOON")));
    WidgetTween::RestartBelow(regionName->Object(), 0);

    const bool isLearning = GetCurRegionId() == 1 && !TutorialManager::IsEndTutorialSpecOps();
    regionHint->SetText(ZUtil::GetString(isLearning ? TextId::FirstRegionHint : TextId::RegionHint));
}

void RegionMap::SlideBy(int direction) {
    const int page = GetCurRegionId() + direction;
    if (!ismovebg && page >= 1 && page <= GetMaxRegionId()) Run(StartMoveOutBG(direction));
}

// One picture serves both pages, so the region changes while it is out of the way. Forward, way is
// 2000: the old page runs from 0 to -2000, then the new one from 2000 to 0. Backward, the signs
// are reversed.
Routine RegionMap::StartMoveOutBG(int direction) {
    const float way = SlideWidth * static_cast<float>(direction);
    ismovebg = true;
    SlidePicture(*regionBG, 0, -way);
    co_await Seconds(SlideSeconds);
    // A mission that was started meanwhile belongs to the region shown.
    if (!closing) ChangeRegion(GetCurRegionId() + direction, false);
    SlidePicture(*regionBG, way, 0);
    ismovebg = false;
}

/// Hiding the screen stops a slide half-way.
void RegionMap::EndSlide() {
    // The stopped routine cannot clear ismovebg itself, and SlideBy would then refuse every
    // further slide. The slide from 0 to 0 puts the picture back in its place.
    if (std::exchange(ismovebg, false)) SlidePicture(*regionBG, 0, 0);
}

void RegionMap::CheatCleanRegionClick() {
    const auto clean = [this] {
        ZSystem::instance()->regionManager().CheatCleanCurRegion();
        ChangeRegion(LatestRegion, true);
    };
    ZMessageBox::instance()->Show(ZMessageType::Question, "Warning!", "Do you want to clean this region?",
                                  CloseBoxThen(On(this, clean)), ZMessageBox::Closing());
}

}  // namespace game
