#include "game/services/ads/DeltaDNAABTestMng.hpp"

#include "engine/core/Text.hpp"
#include "engine/services/Analytics.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/progress/ConfigABTestVersion.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/services/analytics/TrackingManager.hpp"
#include "game/tutorial/StoryLine.hpp"

namespace game {
namespace {

/// Whether players can still join. Those past the first tutorial story have seen the tables as they are.
bool IsOpen(const ABTestCampaignInfo& campaign) {
    const std::vector<int>& stories = Profile().curStepStories;
    const int wanted = ConfigManager::instance()->configABTestVersion()->GetConfigABTestVersion(campaign.CampaignName);
    return (stories.empty() || stories.front() != StoryLine::Ended) && campaign.Version >= wanted;
}

/// What the service says of the player; none when it says nothing.
Value EventOf(const ValueMap& response) {
    const Value* event = response.Find("eventParams");
    return event ? *event : Value();
}

std::string VariantIn(const Value& event, const ABTestCampaignInfo& campaign, bool isDecided) {
    const Value& parameters = event["parameters"];
    if (!parameters.Is<ValueMap>()) return std::string(ABTestCampaignInfo::OutsideTheTest);
    std::string variant = parameters[campaign.Parameter].ToText();
    if (variant.empty() || isDecided) return "A";
    return ABTestCampaignInfo::IsVariant(variant) ? variant : std::string(ABTestCampaignInfo::OutsideTheTest);
}

void NoteEngagement(const Value& event) {
    const Value& name = event["responseEngagementName"];
    if (!name.IsNone()) *ZSystem::AllCampaignName += "\n" + name.ToText();
}

}  // namespace

void DeltaDNAABTestMng::InitABTestDataDefault() const {
    OrderedMap<std::string, std::string>& variants = Profile().abTestingInfo;
    variants.Clear();
    for (const ABTestCampaignInfo& campaign : CampaignInfos) variants.Set(campaign.CampaignName, "");
}

void DeltaDNAABTestMng::StartCheck() {
    for (const ABTestCampaignInfo& campaign : CampaignInfos) Check(campaign);
}

void DeltaDNAABTestMng::Check(const ABTestCampaignInfo& campaign) {
    std::string& variant = Profile().abTestingInfo[campaign.CampaignName];
    if (variant.empty() && !IsOpen(campaign)) variant = ABTestCampaignInfo::OutsideTheTest;

    if (variant.empty()) {
        Ask(campaign, On(this, [this, campaign](const ValueMap& response) { TakeVariant(campaign, response); }));
    } else if (variant != ABTestCampaignInfo::OutsideTheTest) {
        Ask(campaign, Unowned([](const ValueMap& response) { NoteEngagement(EventOf(response)); }));
    }
    ConfigManager::instance()->UnLoadConfigsInList(campaign.GetConfigList());
}

void DeltaDNAABTestMng::Ask(const ABTestCampaignInfo& campaign, Handler<const ValueMap&> done) {
    const Ref<ZSystem> hub = ZSystem::instance();
    const std::string& country = hub->countryAutoDetect.empty() ? hub->userData->countryCode : hub->countryAutoDetect;
    ValueMap facts{{"clientVersion", Replace(hub->buildVersionStr, ".", "")}};
    if (!country.empty()) facts.Set("userCountry", country);
    Services::Get<Analytics>().Engage(campaign.DecisionPoint, std::move(facts), std::move(done));
}

void DeltaDNAABTestMng::TakeVariant(const ABTestCampaignInfo& campaign, const ValueMap& response) {
    const Value event = EventOf(response);
    std::string& variant = Profile().abTestingInfo[campaign.CampaignName];
    variant = VariantIn(event, campaign, !variant.empty());
    NoteEngagement(event);
    ConfigManager::instance()->UnLoadConfigsInList(campaign.GetConfigList());
    TrackingManager::LogABTest(campaign.CampaignName, variant, TrackingManager::LogDashboard::APPSFLYER);
}

}  // namespace game
