#include "game/services/ads/VideoAdsInfo.hpp"

#include "engine/assets/Preferences.hpp"
#include "game/Game.hpp"

namespace game {
namespace {

constexpr struct {
    std::string_view name;
    int VideoAdsInfo::*counter;
} SavedCounters[] = {
    {"AI_adsWorldMap", &VideoAdsInfo::adsWorldMap},         {"AI_adsSpin", &VideoAdsInfo::adsSpin},
    {"AI_adsReSpawn", &VideoAdsInfo::adsReSpawn},           {"AI_adsDoubReward", &VideoAdsInfo::adsDoubReward},
    {"AI_adsFreeGold", &VideoAdsInfo::adsFreeGold},         {"AI_adsIncreateAP", &VideoAdsInfo::adsIncreateAP},
    {"AI_adsIncreateWOAP", &VideoAdsInfo::adsIncreateWOAP}, {"AI_adsDoubReward_PvP", &VideoAdsInfo::adsDoubReward_PvP},
    {"AI_viewAdsCount", &VideoAdsInfo::viewAdsCount},
};

}  // namespace

void VideoAdsInfo::SaveData() const {
    for (const auto& [name, counter] : SavedCounters) Preferences::Set(name, this->*counter);
}

void VideoAdsInfo::LoadData() {
    for (const auto& [name, counter] : SavedCounters) this->*counter = Preferences::Get(name, this->*counter);
}

}  // namespace game
