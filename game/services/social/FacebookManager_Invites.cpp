#include <stdexcept>
#include <utility>

#include "engine/core/DataText.hpp"
#include "engine/core/Text.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/SaveOnDevice.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"
#include "game/quests/DailyQuestManager.hpp"
#include "game/services/social/FacebookManager.hpp"
#include "game/services/social/GuiFBEvent.hpp"

namespace game {
namespace {

constexpr int MostRecipients = 100;

std::string& InvitedIds() { return FacebookManager::Friends().strInvitedList; }

Values AsValues(const std::vector<std::string>& texts) { return {texts.begin(), texts.end()}; }

/// Whom the network says it has invited; none for a reply that does not say so.
std::optional<std::vector<std::string>> RecipientsIn(const Value& reply) {
    if (reply["request"].IsNone() || !reply["to"].Is<Values>()) return std::nullopt;
    std::vector<std::string> ids;
    for (const Value& id : reply["to"].List()) {
        if (!id.Is<std::string>()) return std::nullopt;
        ids.push_back(id.ToText());
    }
    return ids;
}

void CountSentInvitation(const Social::Result& result) {
    if (!ParseJson(result.text).value_or(Value())["request"].IsNone())
        DailyQuestManager::Counter(DailyQuestType::InviteFriend);
}

}  // namespace

void FacebookManager::OpenAppRequest() {
    Services::Get<Social>().ShowInviteDialog(
        {{"message", "GRAAHH! HELP! Join this free game and shoot those zombie up NOW!"}},
        Unowned(CountSentInvitation));
}

void FacebookManager::DoAppRequest(std::string_view /*senderId*/, std::vector<std::string> recipients) {
    const Ref<ZSystem> hub = ZSystem::instance();
    InvitedIds() = ZUtil::List2String(hub->listToInviteByUniqueId);
    SaveOnDevice(*hub);
    Services::Get<Social>().ShowInviteDialog({{"message", "Play with me, in this awesome game!"},
                                              {"to", AsValues(recipients)},
                                              {"maxRecipients", MostRecipients},
                                              {"title", "Invite friends"}},
                                             On(this, &FacebookManager::appInviteRequestCallback));
}

void FacebookManager::appInviteRequestCallback(const Social::Result& result) {
    const Value reply = ParseJson(result.text).value_or(Value());
    if (result.isCancelled || !reply["cancelled"].IsNone()) return listNameToInvite.clear();
    const std::optional<std::vector<std::string>> recipients = RecipientsIn(reply);
    if (!recipients) return;

    Friends().AddFriendIdToInvitedList(*recipients);
    GuiFBEvent::RefreshInvitableBoard();
    DailyQuestManager::Counter(DailyQuestType::InviteFriend, static_cast<int>(recipients->size()));
    listToInvite.clear();
}

void FacebookManager::CallAppRequestAsFriendSelector(FBAppRequestComplete callback) {
    CallAppRequestAsFriendSelector(FriendSelectorTitle, FriendSelectorMessage, std::move(callback));
}

void FacebookManager::CallAppRequestAsFriendSelector(std::string title, std::string message, FBAppRequestComplete) {
    ValueMap invitation{{"message", std::move(message)},
                        {"filters", Values{"app_non_users"}},
                        {"data", FriendSelectorData},
                        {"title", std::move(title)}};
    if (const std::optional<int> most = ParseWhole(FriendSelectorMax))
        invitation["maxRecipients"] = *most;
    else if (!FriendSelectorMax.empty())
        Log::Warning("\"{}\" is no number of friends to invite", FriendSelectorMax);
    if (!InvitedIds().empty()) invitation["excludeIds"] = AsValues(ZUtil::String2List(InvitedIds()));
    Services::Get<Social>().ShowInviteDialog(std::move(invitation),
                                             On(this, &FacebookManager::appInviteRequestCallback));
}

void FacebookManager::CallAppRequestAsDirectRequest(FBAppRequestComplete callback) {
    CallAppRequestAsDirectRequest(DirectRequestTitle, DirectRequestMessage, DirectRequestTo, std::move(callback));
}

void FacebookManager::CallAppRequestAsDirectRequest(std::string title, std::string message, std::string_view to,
                                                    FBAppRequestComplete callback) {
    if (to.empty()) throw std::invalid_argument("to");
    Services::Get<Social>().ShowInviteDialog(
        {{"message", std::move(message)}, {"to", AsValues(Split(to, ','))}, {"data", ""}, {"title", std::move(title)}},
        std::move(callback));
}

}  // namespace game
