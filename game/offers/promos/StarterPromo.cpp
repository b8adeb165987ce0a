#include "game/offers/promos/StarterPromo.hpp"

#include <algorithm>
#include <set>
#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Text.hpp"
#include "game/battle/player/GunInfos.hpp"
#include "game/battle/player/GunTrainManager.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/guns/ConfigWeapon.hpp"
#include "game/config/offers/ConfigPromoRule.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/config/offers/ConfigRecommendPack.hpp"
#include "game/config/offers/ConfigRecommendPackItem.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/offers/RecommendPackMng.hpp"
#include "game/profile/UserData.hpp"

namespace game::StarterPromo {
namespace {

constexpr RecommendPackType Starter = RecommendPackType::STARTER;
constexpr double SecondsBeforeEarned = 30;

Duration SecondsOf(std::int64_t seconds) { return Duration::FromSeconds(static_cast<double>(seconds)); }

void SetStart(Date start) {
    UserData& profile = Profile();
    profile.lastTimeOpenPromoPack = profile.lastTimeWaitPromoPack = start.steps;
}

/// Each rule names the successors of a promotion. Those without packs are passed, and count as bought.
int NextInChain(const ConfigPromoRule& rules, ZSystem& hub) {
    std::set<int> passed;
    for (int promoId = hub.userData->curPromo(); promoId != None && passed.insert(promoId).second;) {
        const Row<ConfigPromoRuleRecord> rule = rules.GetConfigByPromoID(static_cast<std::uint8_t>(promoId));
        if (!rule) break;
        promoId = hub.IsBoughtAnyPackInPromoType(promoId, Starter) ? rule->nextID_Bought : rule->nextID_Ignored;
        if (HasPacksLeft(promoId)) return promoId;
        hub.SetBoughtAllPackInPromoType(promoId, Starter);
    }
    return None;
}

/// From 0 for the weakest gun; -1 for an unknown one.
int StrengthOf(int gunId) {
    const std::vector<int>& guns = GunInfos::mapGunIds();
    const auto found = std::ranges::find(guns, gunId);
    return found == guns.end() ? -1 : static_cast<int>(found - guns.begin());
}

/// A rule with one list of guns is open at the other end; one without any fits no gun.
bool FitsGun(const ConfigPromoRuleRecord& rule, int strength) {
    const std::vector<std::string> weakest = SplitNonEmpty(rule.gunPicMin, ';');
    const std::vector<std::string> strongest = SplitNonEmpty(rule.gunPicMax, ';');
    if (weakest.empty() && strongest.empty()) return false;

    const auto strengthOf = [](const std::string& picName) { return StrengthOf(RecommendPackMng::GetGunID(picName)); };
    const auto isReached = [&](const std::string& picName) { return strengthOf(picName) <= strength; };
    const auto isNotPassed = [&](const std::string& picName) { return strengthOf(picName) >= strength; };
    return (weakest.empty() || std::ranges::any_of(weakest, isReached)) &&
           (strongest.empty() || std::ranges::any_of(strongest, isNotPassed));
}

int FirstWithPacksLeft(const ConfigPromoRuleRecord& rule) {
    if (HasPacksLeft(rule.promoID)) return rule.promoID;
    for (const int promoId : {rule.nextID_Bought, rule.nextID_Ignored})
        if (promoId > First && HasPacksLeft(promoId)) return promoId;
    return None;
}

/// The last rule that fits the player's level or strongest gun. The first row only chooses this scheme.
int NextByProgress(const ConfigPromoRule& rules, const ZSystem& hub) {
    constexpr int UncountedGuns[] = {GunInfos::Sniper_AWM, GunInfos::Crossbow_001};
    const int strength = StrengthOf(hub.GetStrongestGunIdInStock(UncountedGuns));
    for (int position = rules.count() - 1; position >= 1; --position) {
        const ConfigPromoRuleRecord& rule = *rules.RowAt(position);
        const bool fitsLevel = rule.rankMin <= hub.level() && hub.level() <= rule.rankMax;
        if (!fitsLevel && !FitsGun(rule, strength)) continue;
        if (const int promoId = FirstWithPacksLeft(rule); promoId != None) return promoId;
    }
    return None;
}

/// Counts the repeats, and gives the promotion that runs next.
int RepeatOrReplace(UserData& profile) {
    const Row<RecommendRecord> promo = Current();
    if (promo && profile.curPromoRepeat() < promo->repeat && HasPacksLeft(promo->id)) {
        profile.SetCurPromoRepeat(profile.curPromoRepeat() + 1);
        return promo->id;
    }
    profile.SetCurPromoRepeat(0);
    const int next = Next();
    profile.userType = profile.purchasedMoney > 0 ? 1 : 0;
    return next;
}

bool LacksTriedSkin(UserData& profile) {
    const int gunId = *GunTrainManager::TrialGunIDOnStarterPack;
    const Row<ItemConfig> gun = ConfigManager::instance()->configItem()->GetConfigByID(gunId);
    if (!gun) return false;
    const SkinData* skins = profile.gunSkinData.Find(gun->picName);
    return !skins || !skins->IsEnable(*GunTrainManager::TrialSkinIndexOnStarterPack);
}

}  // namespace

Row<RecommendRecord> Find(int promoId) {
    return ConfigManager::instance()->configRecommend_Starter()->GetConfigById(promoId);
}

Row<RecommendRecord> Current() { return Find(Profile().curPromo()); }

Duration TimeLeft(RecommendRecord& promo) {
    return {RecommendPackMng::TicksLeftOf(&promo, Profile().lastTimeOpenPromoPack)};
}

bool HasPacksLeft(int promoId) { return !ZSystem::instance()->GetPromoRecommend(promoId, Starter).empty(); }

bool SellsOwnedGun(int promoId) {
    const Rows<RecommendPackItemRecord> items = RecommendPackMng::ItemsOfOffer(promoId, Starter);
    return std::ranges::any_of(items,
                               [](Row<RecommendPackItemRecord> it) { return RecommendPackMng::IsOfOwnedGun(*it); });
}

bool IsOnSale(RecommendRecord& promo) { return TimeLeft(promo) > Duration{} && HasPacksLeft(promo.id); }

bool IsRunning(int promoId) {
    const Row<RecommendRecord> current = Current();
    return current && current->id == promoId && IsOnSale(*current);
}

int Next() {
    const ConfigPromoRule& rules = *ConfigManager::instance()->configPromoRule();
    ZSystem& hub = *ZSystem::instance();
    return *ZSystem::recommendSystemType == RecommendSytem::TYPE1 ? NextInChain(rules, hub)
                                                                  : NextByProgress(rules, hub);
}

void Begin(int promoId, bool opensDialog) {
    ZSystem& hub = *ZSystem::instance();
    hub.userData->SetCurPromo(promoId);
    SetStart(Clock::Local());
    hub.SaveChange();
    hub.StarterPromoOffer.Raise(opensDialog);
}

void End(RecommendRecord& promo) { SetStart(Clock::Local() - SecondsOf(Add(promo.lifeTime(), promo.delayTime))); }

void DismissUnboughtPacks(int promoId) {
    ZSystem& hub = *ZSystem::instance();
    const Row<ConfigRecommendPack> packs = RecommendPackMng::GetConfigRecommendSet(Starter).packs;
    for (const Row<RecommendPackRecord> pack : packs->GetListConfigByType(promoId)) {
        if (hub.IsBoughtPackInPromoType(promoId, pack->index, Starter)) continue;
        hub.SetIgnoredPackInPromoType(promoId, pack->index, Starter);
    }
}

// ---- The chain

void MoveOn(bool opensDialog, double wait) {
    ZSystem& hub = *ZSystem::instance();
    const int next = RepeatOrReplace(*hub.userData);
    if (next == None) {
        hub.userData->SetCurPromo(None);
    } else if (wait > 0) {
        hub.nextPromo = next;
        hub.nextPromoTime = Clock::GameTime() + wait;
    } else {
        Begin(next, opensDialog);
    }
    hub.CallCheckPromoNotification();
}

void BeginWaiting() {
    ZSystem& hub = *ZSystem::instance();
    if (hub.nextPromo == None || Clock::GameTime() < hub.nextPromoTime - Clock::Tolerance) return;
    Begin(std::exchange(hub.nextPromo, None), true);
}

void ForgetWaiting() { ZSystem::instance()->nextPromo = None; }

void ComeToWorldMap() {
    ZSystem& hub = *ZSystem::instance();
    UserData& profile = *hub.userData;
    if (!std::exchange(profile.isShowingPromoPack, true))
        return Begin(ConfigManager::instance()->configRecommend_Starter()->GetFirstPromoID(), false);
    if (*ZSystem::showPromoPackCurSection) return;
    if (*ZSystem::countWinMissionCurSection < 1 || !profile.isPlayedSpecOps1) return;

    *ZSystem::showPromoPackCurSection = true;
    const Row<RecommendRecord> promo = Current();
    if (!promo) return;
    if (IsOnSale(*promo)) return hub.StarterPromoOffer.Raise(true);
    if (profile.curPromoRepeat() >= promo->repeat) DismissUnboughtPacks(promo->id);
    MoveOn(true);
}

void TakeEarned() {
    const UserData& profile = Profile();
    if (*ZSystem::recommendSystemType != RecommendSytem::TYPE2 || !profile.isShowingPromoPack) return;
    const int current = profile.curPromo();
    if (const int earned = Next(); earned == None || earned == current) return;

    if (const Row<RecommendRecord> promo = Current()) {
        if (current == First && TimeLeft(*promo) > Duration{}) return;
        DismissUnboughtPacks(current);
        End(*promo);
    }
    MoveOn(true, SecondsBeforeEarned);
}

bool MoveOnFromEnded(const RecommendRecord& ended) {
    const ZSystem& hub = *ZSystem::instance();
    if (*ZSystem::recommendSystemType == RecommendSytem::TYPE1) {
        if (hub.userData->curPromoRepeat() >= ended.repeat) return false;
        MoveOn(false);
    } else {
        if (hub.userData->curPromo() != First || hub.nextPromo != None) return false;
        TakeEarned();
    }
    return true;
}

bool TakeOfferOfTriedSkin() {
    ZSystem& hub = *ZSystem::instance();
    if (!hub.ShowStarterPackOffer || hub.userData->curPromo() != First || !LacksTriedSkin(*hub.userData)) return false;
    hub.ShowStarterPackOffer = false;
    return true;
}

}  // namespace game::StarterPromo
