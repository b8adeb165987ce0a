#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Date.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/map/region/RegionMissionType.hpp"

namespace engine {
class Label;
class Sprite;
class WidgetTween;
}  // namespace engine

namespace game {

class RegionMap;
struct IconRecord;

/// One kind of mission on the region map. Main, special, farm and trial icons are tabs; the trial's also makes the
/// day's trial. Those of World Ops and PvP show how their season stands, and lead into it.
class MapIcon : public Component {
public:
    RegionMissionType missionType = RegionMissionType::None;

    /// `curMission` is the number of the next mission to win. With a `time` the icon counts down to it, and then goes.
    void Init(Ref<RegionMap> map, const IconRecord& record, int curMission, int totalMisison, Date time = Date::None);
    void ShowSelected(bool isSelected);
    void OnMapIconClick();

    /// Opens a season for a player who has an account, after logging in if need be.
    static void LoginGooglePlaySuccess(RegionMissionType regionMissionType);

    static void Describe(ClassList<MapIcon>& it);

private:
    /// How far the PvP icon is with the arena's two bundles.
    enum class UI_CDNStatus { NONE, READY_TO_PLAY, REQUEST_DOWNLOAD, ON_DOWNLOADING, ERROR };

    // MapIcon.cpp
    void OnFrame() override;
    void ShowPicture(const IconRecord& record);
    void ShowProgress(const IconRecord& record, int wonCount, int totalCount);
    void TrialMissionInit();
    void UpdateCountdown();
    void ShowTimeLeft(std::int64_t seconds);

    // MapIcon_Seasons.cpp
    void UpdateSeasonText();
    void EnterSeason();
    void CheckCDN_PVP_Content();
    void RequestPvPContent();
    void UpdateStatusCDNState();
    void BeginPvPDownload();
    void WatchPvPDownload();
    void AskToRetryDownload();
    void ShowDownload(bool isShown);

    Ref<Sprite> iconImage;
    Ref<Label> iconName;
    Ref<Label> iconTime;         ///< the countdown, or how the season stands
    Ref<WidgetTween> pulse;      ///< plays while the icon is selected
    Ref<SceneObject> progress1;  ///< carries a `Slider`: the main missions won, or the PvP download
    Ref<SceneObject> progress2;  ///< its child "FG" holds a mark for each of five special ops
    Ref<SceneObject> downloadInfo;
    Ref<Label> downloadtext;

    Ref<RegionMap> regionMap;
    Date timeend = Date::None;                 ///< by the local clock
    std::optional<std::int64_t> shownSeconds;  ///< what `iconTime` counts down at present
    UI_CDNStatus CDNStatus = UI_CDNStatus::NONE;
    float tempProcessValue = 0;  ///< the most that the download's bar has shown
};

}  // namespace game
