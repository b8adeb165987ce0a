#include "game/shop/skins/GunLook.hpp"

#include <algorithm>

#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/guns/ConfigWeaponSkin.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/events/EventStatics.hpp"
#include "game/events/HalloweenEvent.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/events/StPatrickEvent.hpp"
#include "game/events/screens/GuiChallengeEvent.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/hub/ControlMap2D.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/profile/UserData.hpp"
#include "game/shop/guns/ControlShop.hpp"
#include "game/shop/skins/EffectLines.hpp"
#include "game/shop/skins/SkinBundles.hpp"
#include "game/shop/skins/SkinListing.hpp"
#include "game/ui/GuiManager.hpp"

namespace game {
namespace {

/// The hundreds of a skin's `indexInShop`.
enum class SkinSource { Challenge = 1, StarterPack = 2, LiveEvent = 3 };

SkinSource SourceOf(const WeaponSkinRecord& skin) { return SkinSource{skin.indexInShop / 100}; }

/// A gun that came into the tables after the profile was made gets its entry here.
SkinData& SkinsOf(const ItemConfig& gun) {
    SkinData& skins = Profile().gunSkinData[gun.picName];
    skins.GunID = gun.idItem;
    return skins;
}

bool IsInStarterPack(const WeaponSkinRecord& skin) {
    for (const RecommendPackID& offer : RecommendPackMng::GetStarterPackFromUserData())
        for (const Row<RecommendPackItemRecord> item : RecommendPackMng::ItemsOfOffer(offer.packID, offer.type))
            if (item->type == "SKIN" && item->icon == SkinName(skin)) return true;
    return false;
}

bool IsInLiveEvent(const WeaponSkinRecord& skin) {
    const std::string& gun = skin.picName;
    const bool isEventGun = gun == *EventStatics::eventFarmGun || gun == *EventStatics::eventFarmGun2 ||
                            gun == *EventStatics::eventPayGun || gun == *EventStatics::eventPayGun2;
    return isEventGun && skin.indexInShop == *EventStatics::currentEventSkinID &&
           ZSystem::instance()->lazyEventController->isValidEventTimeAndDownloadDone();
}

/// The place of the gun's first skin in the challenge screen's list; the first place for a gun that has none there.
int ChallengePageOf(const ItemConfig& wanted) {
    const Ref<ConfigManager> tables = ConfigManager::instance();
    int page = 0;
    for (const Row<ItemConfig> gun : *tables->configItem()) {
        for (const auto& [index, skin] : tables->configItemSkin()->GetSkinRecords(gun->picName)) {
            if (skin->inChallengeMode != 1) continue;
            if (skin->picName == wanted.picName) return page;
            ++page;
        }
    }
    return 0;
}

void ShowLiveEvent() {
    if (*EventStatics::Form == EventStatics::FormOfCrates) GuiManager::instance()->halloweenEvent()->ShowEvent();
    if (*EventStatics::Form == EventStatics::FormOfRanks) StPatrickEvent::ShowEvent();
}

}  // namespace

Rows<WeaponSkinRecord> GunLook::ListedSkinsOf(const ItemConfig& gun) {
    // A row of index 0 only counts the pieces of the gun itself.
    Rows<WeaponSkinRecord> skins;
    for (const auto& [index, row] : ConfigManager::instance()->configItemSkin()->GetSkinRecords(gun.picName))
        if (index != 0) skins.push_back(row);
    return AsListed(std::move(skins), ZSystem::CM_IsActive());
}

int GunLook::Index() const { return skin ? skin->index : 0; }

std::string GunLook::Name() const { return ZUtil::GetString(skin ? skin->nameID : gun->idName); }

std::string GunLook::Hint() const { return skin ? ZUtil::GetString(skin->hintID) : ""; }

std::string GunLook::Effects() const { return skin ? EffectLinesOf(*skin) : ""; }

bool GunLook::IsUnlocked() const { return !skin || SkinsOf(*gun).IsEnable(skin->index); }

bool GunLook::IsWorn() const { return SkinsOf(*gun).CurrentIndex == Index(); }

void GunLook::Wear() const {
    if (!IsUnlocked()) return;
    SkinsOf(*gun).CurrentIndex = Index();
    ZSystem::instance()->SaveChange();
}

void GunLook::GiveParts(bool isGiven) const {
    if (!skin) return;
    SkinsOf(*gun).AddPart(skin->index, isGiven ? skin->numOfPart : -skin->numOfPart);
    ZSystem::instance()->MarkChanged();
}

bool GunLook::CanBeGot() const {
    if (!skin) return false;
    switch (SourceOf(*skin)) {
    case SkinSource::Challenge: return true;
    case SkinSource::StarterPack: return IsInStarterPack(*skin);
    case SkinSource::LiveEvent: return IsInLiveEvent(*skin);
    }
    return false;
}

void GunLook::GoWhereItIsGot() const {
    if (!CanBeGot()) return;
    ControlShop::instance()->HideShop();
    const Ref<ControlMap2D> map = GuiManager::instance()->bigMap;
    switch (SourceOf(*skin)) {
    case SkinSource::Challenge: *GuiChallengeEvent::CurrentIndex = ChallengePageOf(*gun); return map->OpenChallenge();
    case SkinSource::StarterPack: return map->OpenSale();
    case SkinSource::LiveEvent: return ShowLiveEvent();
    }
}

}  // namespace game
