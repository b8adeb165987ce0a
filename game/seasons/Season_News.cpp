#include <utility>

#include "engine/assets/Preferences.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/map/region/RegionManager.hpp"
#include "game/online/QMCmd.hpp"
#include "game/seasons/Season.hpp"
#include "game/seasons/SeasonNames.hpp"
#include "game/seasons/TextIds.hpp"
#include "game/seasons/WorldOpsServerController.hpp"

namespace game {
namespace {

constexpr SeasonNames WorldOps{.name = "WORLD OPS",
                               .endNotice = POPUP_NAME::NOTICEENDOFWO,
                               .statusCheck = POPUP_NAME::CHECKWOSTATUS,
                               .reward = POPUP_NAME::WORLDOPSREWARD,
                               .endText = TextId::WorldOpsEnded,
                               .rewardTitle = "WORLD OPS REWARDS",
                               .introTitle = TextId::WorldOpsIntroTitle,
                               .introLine = TextId::WorldOpsIntroLine,
                               .introducedKey = "wopsIntro"};
constexpr SeasonNames PvP{.name = "PVP",
                          .endNotice = POPUP_NAME::NOTICEENDOFPVP,
                          .statusCheck = POPUP_NAME::CHECKPVPSTATUS,
                          .reward = POPUP_NAME::PVPREWARD,
                          .endText = TextId::PvPEnded,
                          .rewardTitle = "PVP BATTLE REWARDS",
                          .introTitle = TextId::PvPIntroTitle,
                          .introLine = TextId::PvPIntroLine,
                          .introducedKey = "pvpIntro"};

}  // namespace

const SeasonNames& SeasonNames::Of(RegionMissionType type) { return type == RegionMissionType::PvP ? PvP : WorldOps; }

bool Season::IsUnlocked() const {
    return type == RegionMissionType::PvP ? RegionManager::IsPvPUnlock() : RegionManager::IsWorldOpsUnlock();
}

Season::EndStep Season::TakeEndStep() {
    if (!IsUnlocked()) return EndStep::None;
    if (status == SeasonStatus::Active && RemainingTimeInSeconds() <= 0) {
        status = SeasonStatus::End;
        // In its last second the server may still name the season that has ended here.
        return std::exchange(endToldOf, curEventCode) == curEventCode ? EndStep::None : EndStep::TellPlayer;
    }
    if (status != SeasonStatus::End || !WorldOpsServerController::line().CanSendCommand(QMCmd::WO_CMD_GET_CONFIGS))
        return EndStep::None;
    status = SeasonStatus::CheckingStatus;
    return EndStep::AskForNext;
}

Season::News Season::DueNews() const {
    if (!IsUnlocked()) return News::None;
    if (isRankAwaited || (lastEventRank > 0 && lastTotalRank > 0)) return News::Reward;
    return IsSettled() && IsIntroductionDue() ? News::Introduction : News::None;
}

bool Season::IsIntroductionDue() const {
    const bool isNamed = !curEventCode.empty() && curEventCode != NoSeason;
    return isNamed && !*hasIntroduced && Preferences::Get(SeasonNames::Of(type).introducedKey, "") != curEventCode;
}

void Season::NoteIntroduction() const {
    ZUtil::SaveSingleKeyToLocal(std::string(SeasonNames::Of(type).introducedKey), curEventCode);
    *hasIntroduced = true;
}

}  // namespace game
