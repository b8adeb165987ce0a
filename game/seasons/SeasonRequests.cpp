#include "game/seasons/SeasonRequests.hpp"

#include <cstdlib>

#include "engine/core/Numbers.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"

namespace game {

using namespace QMKeys;

FBEncode AccountRequest() {
    FBEncode request;
    request.addString(VH_CLIENT_KEY_USER_ID, Profile().woid);
    return request;
}

void AddDevice(FBEncode& request) {
    request.addString(VH_CLIENT_KEY_PLATFORM, ZUtil::CurrentPlatformToString());
    request.addString(VH_CLIENT_VERSION_CODE, std::to_string(ZSystem::instance()->buildVersion));
}

void AddPlayer(FBEncode& request, std::string_view battlePrivateCode) {
    const ZSystem& hub = *ZSystem::instance();
    request.addString(VH_CLIENT_PRIVATE_CODE, battlePrivateCode);
    request.addInt(VH_CLIENT_CURRENT_GOLD, hub.payMoney());
    request.addInt(VH_CLIENT_CURRENT_LEVEL, hub.level());
    request.addInt(VH_CLIENT_PLAYING_DAY, std::abs(hub.countLastDayGift() - hub.dayFirstGetGift() + 1));
    request.addInt(VH_CLIENT_TOTAL_MONEY_PURCHASE, Whole<int>(hub.userData->purchasedMoney));
    request.addString(VH_CLIENT_VERSION_CODE, std::to_string(hub.buildVersion));
}

bool IsAccepted(const FBDecode& reply) { return reply.getInt(VH_RESP_SUCCESS, 0) == 1; }

}  // namespace game
