/*
 * Hands the online components to the class list in one call; a class named there needs its header
 * included here.
 */
#include "game/online/Classes.hpp"

#include "game/online/GiftCodeController.hpp"
#include "game/online/GiftCodeEvent.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/ZClient.hpp"
#include "game/online/bundles/CDNController.hpp"
#include "game/online/bundles/DownloadManager.hpp"

namespace game {

void ListOnlineClasses() {
    Class::List<CDNController, DownloadManager, HttpClient, ZClient, GiftCodeController, GiftCodeEvent>();
}

}  // namespace game
