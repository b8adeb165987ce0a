#pragma once

namespace game {

// One for each folder, in its `Classes.cpp`.
void ListAdsClasses();
void ListAnalyticsClasses();
void ListSocialClasses();
void ListNotificationClasses();
void ListOfferWallClasses();

}  // namespace game
