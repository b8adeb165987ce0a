#include "game/seasons/fight/PVPMatchingPlayer.hpp"

#include <algorithm>
#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/scene/Template.hpp"
#include "engine/ui/Label.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMap.hpp"
#include "game/online/HttpClient.hpp"
#include "game/seasons/PvPManager.hpp"
#include "game/seasons/fight/PVPMatchingPlayerInfo.hpp"
#include "game/seasons/fight/TextIds.hpp"
#include "game/shop/guns/GunModel.hpp"

namespace game {
namespace {

// Seconds.
constexpr float TIMEMATCHINGMAX = 1, TIMEMATCHINGMIN = 0.7f;
constexpr float TIMESTARTBATLLE = 3;
constexpr float LongestWaitForGun = 60;

// Units.
constexpr float MATCHING_BOT_START_Y = -30;
constexpr float MATCHING_BOT_H = 35;
constexpr float RowsOfList = 12;

PvPManager& Opponents() { return ZSystem::instance()->pvpManager(); }

/// Of the opponents' guns, those whose models still have to come.
std::vector<int> MissingGuns() {
    std::vector<int> guns = Opponents().GetBotGunIDList();
    std::erase_if(
        guns, [](int gunId) { return FindGunModel(*ConfigManager::instance()->configItem()->GetConfigByID(gunId)); });
    return guns;
}

float DrawTimeMatching() { return Random::Shared().Real(TIMEMATCHINGMIN, TIMEMATCHINGMAX); }

}  // namespace

void PVPMatchingPlayer::Describe(ClassList<PVPMatchingPlayer>& it) {
    FIELDS(botInfoRoot, templateBotInfo, lbTimeCountDown, iconWaiting);
}

void PVPMatchingPlayer::Init() {
    stateMatching = state::MATCHINGPLAYER;
    requestGenPlayer = true;
    playerCount = 0;
    timeMatching = DrawTimeMatching();
    timeWaitStartBattle = TIMESTARTBATLLE;
    secondsShown = 0;
    for (const Ref<PVPMatchingPlayerInfo> row : playerInfo) row->Object().SetOn(false);
    iconWaiting->SetOn(true);
    lbTimeCountDown->SetText(ZUtil::GetString(TextId::LookingForPlayers));
}

void PVPMatchingPlayer::OnFrame() {
    switch (stateMatching) {
    case state::NONE: return;
    case state::MATCHINGPLAYER: return UpdateMatchingPlayer();
    case state::DOWNLOADGUN: return UpdateDownloadingGun();
    case state::WAITSTARTBATTLE: return UpdateWaitStartBattle();
    case state::STARTBATTLE: return StartBattlePVP();
    case state::ERROR: stateMatching = state::NONE;
    }
}

void PVPMatchingPlayer::UpdateMatchingPlayer() {
    if (std::exchange(requestGenPlayer, false)) {
        FindOpponents();
    } else if (playerCount >= Opponents().GetBotSize()) {
        FetchGuns();
    } else if (timeMatching > 0) {
        timeMatching -= Clock::FrameTime();
    } else {
        timeMatching = DrawTimeMatching();
        ShowNextPlayer();
        if (!HttpClient::IsNetworkAvaiable()) stateMatching = state::ERROR;
    }
}

void PVPMatchingPlayer::FindOpponents() {
    if (Opponents().GenerateBots4Battle()) {
        botInfoRoot->SetLocalScale(std::min(1.f, RowsOfList / static_cast<float>(Opponents().GetBotSize())));
    } else {
        stateMatching = state::ERROR;
    }
}

void PVPMatchingPlayer::ShowNextPlayer() {
    const auto place = static_cast<std::size_t>(playerCount);
    if (place == playerInfo.size()) {
        const Ref<SceneObject> row = Scenes::Copy(templateBotInfo, botInfoRoot);
        row->SetLocalPosition({0, MATCHING_BOT_START_Y - MATCHING_BOT_H * static_cast<float>(playerCount), 0});
        playerInfo.push_back(row->Get<PVPMatchingPlayerInfo>());
    }
    const PvPBot bot = Opponents().GetBot(playerCount);
    playerInfo[place]->Object().SetOn(true);
    playerInfo[place]->SetPlayerInfo(bot.aliasName, bot.country, bot.level);
    ++playerCount;
}

void PVPMatchingPlayer::FetchGuns() {
    stateMatching = state::DOWNLOADGUN;
    fetchedGuns = 0;
    timeOfFetch = 0;
    downloadGunListModule.emplace(MissingGuns()).StartDownload();
}

void PVPMatchingPlayer::UpdateDownloadingGun() {
    using enum DownloadGunListModule::DOWNLOAD_STATE;
    DownloadGunListModule& guns = *downloadGunListModule;
    guns.Update();
    const bool hasNewGun = std::exchange(fetchedGuns, guns.CountFinished()) != fetchedGuns;
    timeOfFetch = hasNewGun ? 0 : timeOfFetch + Clock::RealFrameTime();

    if (guns.state == SUCCESS)
        stateMatching = state::WAITSTARTBATTLE;
    else if (guns.state == FAIL || timeOfFetch > LongestWaitForGun)
        stateMatching = state::ERROR;
    if (stateMatching != state::DOWNLOADGUN) iconWaiting->SetOn(false);
}

void PVPMatchingPlayer::UpdateWaitStartBattle() {
    if (timeWaitStartBattle > 0) {
        timeWaitStartBattle -= Clock::FrameTime();
    } else {
        timeWaitStartBattle = 0;
        stateMatching = state::STARTBATTLE;
    }
    ShowSecondsLeft();
}

void PVPMatchingPlayer::ShowSecondsLeft() {
    const int seconds = Whole(timeWaitStartBattle) + 1;
    if (std::exchange(secondsShown, seconds) == seconds) return;
    lbTimeCountDown->SetText(ZUtil::GetString(TextId::FightBeginsIn) + ": " + ToText(seconds));
}

void PVPMatchingPlayer::StartBattlePVP() {
    stateMatching = HttpClient::IsNetworkAvaiable() ? state::NONE : state::ERROR;
    if (stateMatching == state::NONE) RegionMap::instance()->StartBattlePVP();
}

}  // namespace game
