/*
 * Runs one mission icon of the region map: its picture, caption, progress and remaining time. Init
 * fills it from its config row, OnFrame then keeps the time text current, and a click either opens
 * the season content or changes the map's mission type. The daily trial also depends on the
 * player's profile, which decides whether the icon counts down, offers a new mission or
 * disappears. The end time in timeend is shared by Init, the trial's setup and the countdown.
 */
#include "game/seasons/MapIcon.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Slider.hpp"
#include "engine/ui/Sprite.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/map/ConfigMapIcon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {
namespace {

constexpr int SpecOpsMarks = 5;
constexpr Colour SelectedCaption{1, 0.49803922f, 0, 1};

void MoveToHeight(SceneObject& object, float y) {
    const Vec3 place = object.LocalPosition();
    object.SetLocalPosition({place.x, y, place.z});
}

}  // namespace

void MapIcon::Describe(ClassList<MapIcon>& it) {
    FIELDS(iconImage, iconName, iconTime, pulse, progress1, progress2, downloadInfo, downloadtext);
    METHODS(OnMapIconClick);
}

void MapIcon::Init(Ref<RegionMap> map, const IconRecord& record, int curMission, int totalMisison, Date time) {
    regionMap = map;
    missionType = RegionMissionType{record.type};
    timeend = time;
    Object().name = NameOf(missionType);
    ShowPicture(record);
    iconName->SetText(record.iconName);
    MoveToHeight(iconName->Object(), record.nameY);

    const bool isOfSeason = missionType == RegionMissionType::WorldOps || missionType == RegionMissionType::PvP;
    // Season icons show their text even without an end time; the others need a real one.
    iconTime->Object().SetOn(isOfSeason || time > Date::None);
    if (missionType == RegionMissionType::PvP) CheckCDN_PVP_Content();
    // Has to follow the lines above, because it may replace timeend, switch the time label on or
    // hide the whole icon.
    if (missionType == RegionMissionType::Trial) TrialMissionInit();
    // The current mission is not won yet, so being at mission 4 of 10 means 3 won and a bar at
    // 0.3.
    ShowProgress(record, curMission - 1, totalMisison);
}

/// The selected icon is the one whose button is off.
void MapIcon::ShowPicture(const IconRecord& record) {
    const Ref<Atlas> ofSeason = *BundleUtil::worldOpsAtlas;
    // The season's atlas is taken only if it has both pictures, since the button swaps between
    // them within one atlas.
    if (ofSeason && ofSeason->Has(record.spriteName) && ofSeason->Has(record.spriteName_Disable))
        iconImage->SetAtlas(ofSeason);
    // The selected icon has its button off, so spriteName is the selected look and
    // spriteName_Disable the normal one.
    Get<Button>()->disabledSprite = record.spriteName;
    Get<Button>()->SetNormalSprite(record.spriteName_Disable);
    ZUtil::CheckAtlatHaveSprite(iconImage);
    iconImage->NaturalSize();
    iconImage->Object().SetLocalScale(record.localScale);
}

void MapIcon::ShowProgress(const IconRecord& record, int wonCount, int totalCount) {
    progress1->SetOn(missionType == RegionMissionType::Main);
    progress2->SetOn(missionType == RegionMissionType::Special);
    MoveToHeight(*progress1, record.progressY);
    MoveToHeight(*progress2, record.progressY);
    if (progress1->IsOn())
        progress1->Get<Slider>()->SetValue(static_cast<float>(wonCount) / static_cast<float>(totalCount));
    // The marks are set only for a total of 5: with 3 won, marks 0 to 2 light up. With another
    // total they stay as they are.
    if (!progress2->IsOn() || totalCount != SpecOpsMarks) return;
    for (int mark = 0; mark < SpecOpsMarks; ++mark) progress2->Child("FG")->Child(mark)->SetOn(mark < wonCount);
}

void MapIcon::ShowSelected(bool isSelected) {
    iconName->SetColour(isSelected ? SelectedCaption : Colour());
    // Switching the button off also keeps the selected icon from being clicked again.
    SwitchButton(*Get<Button>(), !isSelected);
    pulse->Rewind();
    pulse->SetOn(isSelected);
}

void MapIcon::OnMapIconClick() {
    if (missionType == RegionMissionType::PvP) return RequestPvPContent();
    if (missionType == RegionMissionType::WorldOps) return EnterSeason();
    if (regionMap) regionMap->ChangeMissionType(missionType, false, false);
}

void MapIcon::OnFrame() {
    // Season icons refresh their own text; the others count down only while their time label is
    // on.
    if (missionType == RegionMissionType::WorldOps || missionType == RegionMissionType::PvP)
        UpdateSeasonText();
    else if (iconTime->Object().IsOn())
        UpdateCountdown();
    if (missionType == RegionMissionType::PvP) UpdateStatusCDNState();
}

void MapIcon::TrialMissionInit() {
    const UserData& profile = Profile();
    if (profile.HaveTrialMissionInDay == 1 && profile.MissionTrialId == 0) {
        // Midnight plus a day less a second is the end of the same day: a mission triggered at
        // 15:00 runs until 23:59:59.
        timeend = Date{profile.DateTriggerMission}.Midnight() + Duration::FromDays(1) - Duration::FromSeconds(1);
        return iconTime->Object().SetOn(true);
    }
    // Any other state than 0 leaves the icon as Init set it. With 0 a new mission is made for a
    // gun that can be tried, or the icon hides if there is none.
    if (profile.HaveTrialMissionInDay != 0) return;
    const int gunId = GunTrainManager::GetTrialGunPosible();
    if (gunId == GunTrainManager::NoGun) return Object().SetOn(false);
    GunTrainManager::CreateRegionDailyMission(gunId);
}

void MapIcon::UpdateCountdown() {
    if (const Date now = Clock::Local(); now < timeend) return ShowTimeLeft((timeend - now).WholeSeconds());
    if (missionType != RegionMissionType::Trial) return Object().SetOn(false);

    UserData& profile = Profile();
    // Both must be cleared before TrialMissionInit. With the old state of 1 it would set the same
    // past end time again instead of looking for a new gun.
    profile.HaveTrialMissionInDay = profile.MissionTrialId = 0;
    iconTime->Object().SetOn(false);
    TrialMissionInit();
    regionMap->RefreshDailyMission();
}

void MapIcon::ShowTimeLeft(std::int64_t seconds) {
    // OnFrame comes here many times a second, but the text is rebuilt only when the whole second
    // changes.
    if (std::exchange(shownSeconds, seconds) != seconds) iconTime->SetText(ZUtil::SecondToStringFull(seconds));
}

}  // namespace game
