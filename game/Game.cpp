#include "game/Game.hpp"

#include "engine/ui/Label.hpp"
#include "game/battle/BattleScripting.hpp"
#include "game/battle/Classes.hpp"
#include "game/battle/effects/Classes.hpp"
#include "game/battle/hits/Classes.hpp"
#include "game/battle/hud/Classes.hpp"
#include "game/battle/player/Classes.hpp"
#include "game/battle/scene/Classes.hpp"
#include "game/battle/zombies/Classes.hpp"
#include "game/battle/zombies/body/Classes.hpp"
#include "game/battle/zombies/bosses/BossScripting.hpp"
#include "game/battle/zombies/bosses/Classes.hpp"
#include "game/battle/zombies/fliers/Classes.hpp"
#include "game/battle/zombies/specials/Classes.hpp"
#include "game/battle/zombies/walkers/Classes.hpp"
#include "game/config/Classes.hpp"
#include "game/events/Classes.hpp"
#include "game/events/crossbow/Classes.hpp"
#include "game/framework/Classes.hpp"
#include "game/framework/LabelLanguage.hpp"
#include "game/hub/Classes.hpp"
#include "game/hub/ScriptValues.hpp"
#include "game/loading/Classes.hpp"
#include "game/map/hub/Classes.hpp"
#include "game/map/points/Classes.hpp"
#include "game/map/region/Classes.hpp"
#include "game/missions/Classes.hpp"
#include "game/missions/MissionScripting.hpp"
#include "game/missions/equip/Classes.hpp"
#include "game/missions/panel/Classes.hpp"
#include "game/missions/result/Classes.hpp"
#include "game/offers/Classes.hpp"
#include "game/offers/luck/Classes.hpp"
#include "game/online/Classes.hpp"
#include "game/online/cloud/Classes.hpp"
#include "game/payments/Classes.hpp"
#include "game/quests/Classes.hpp"
#include "game/screens/Classes.hpp"
#include "game/screens/developer/Classes.hpp"
#include "game/screens/options/Classes.hpp"
#include "game/seasons/Classes.hpp"
#include "game/seasons/arena/ArenaScripting.hpp"
#include "game/services/Classes.hpp"
#include "game/shop/Classes.hpp"
#include "game/shop/boxes/Classes.hpp"
#include "game/shop/mods/Classes.hpp"
#include "game/shop/skins/Classes.hpp"
#include "game/tutorial/Classes.hpp"
#include "game/tutorial/TutorialScripting.hpp"
#include "game/ui/Classes.hpp"
#include "game/ui/ScreenScripting.hpp"

namespace game {

void ListGameClasses() {
    ListFrameworkClasses();
    ListConfigClasses();
    ListUiClasses();
    ListScreenClasses();
    ListOptionClasses();
    ListDeveloperScreenClasses();
    ListHubClasses();
    ListLoadingClasses();
    ListBattleClasses();
    ListHudClasses();
    ListResultClasses();
    ListOnlineClasses();
    ListCloudClasses();
    ListAdsClasses();
    ListAnalyticsClasses();
    ListSocialClasses();
    ListNotificationClasses();
    ListOfferWallClasses();
    ListTutorialClasses();
    ListOffersClasses();
    ListLuckClasses();
    ListPaymentsClasses();
    ListEventsClasses();
    ListCrossbowEventClasses();
    ListShopClasses();
    ListModClasses();
    ListBoxClasses();
    ListSkinClasses();
    ListMissionClasses();
    ListMissionPanelClasses();
    ListEquipClasses();
    ListBattleSceneClasses();
    ListBattleEffectClasses();
    ListZombieClasses();
    ListBossClasses();
    ListFlierClasses();
    ListQuestsClasses();
    ListSeasonsClasses();
    ListWorldMapClasses();
    ListMapPointClasses();
    ListRegionClasses();
    ListWalkerClasses();
    ListSpecialZombieClasses();
    ListHitClasses();
    ListPlayerClasses();
    ListZombieBodyClasses();
}

void Start() {
    *Label::hook = ShowInPlayersLanguage;
    *Label::languageInUse = NumberOfPlayersLanguage;
    *ideographsInUse = IdeographsOfPlayersLanguage;
    NameHubValuesForScripts();
    NameTutorialForScripts();
    NameBattleForScripts();
    NameArenaForScripts();
    NameBossFightsForScripts();
    NameBoostsForScripts();
    NameProgressForScripts();
    NameScreensForScripts();
}

}  // namespace game
