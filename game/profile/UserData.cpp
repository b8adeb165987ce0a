#include "game/profile/UserData.hpp"

#include <algorithm>
#include <utility>

#include "engine/assets/Preferences.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigPiggyBankInfo.hpp"
#include "game/config/offers/ConfigRecommend.hpp"
#include "game/online/BuildInfo.hpp"
#include "game/profile/SavedTexts.hpp"

namespace game {
namespace {

constexpr int StartingGun = 2;

/// Before skins had parts there was only this one.
void AdoptOlderSkinRecord(UserData& profile) {
    constexpr std::string_view Gun = "AK47";
    constexpr int Skin = 1;
    SkinData* skins = profile.gunSkinData.Find(Gun);
    if (!profile.gunSkinInfo.Has(Gun) || !skins || skins->IsEnable(Skin)) return;
    skins->AddPart(Skin, 1);
    skins->CurrentIndex = Skin;
}

void AdoptOlderEndlessGuns(UserData& profile, bool hasNewer) {
    if (!hasNewer && !profile.EndlessGunUsed.IsEmpty()) {
        profile.EndlessGunUsed_v2.Clear();
        for (const auto& [gun, value] : profile.EndlessGunUsed) profile.EndlessGunUsed_v2.Set(gun, {value, 0});
    }
    profile.EndlessGunUsed.Clear();
}

}  // namespace

UserData::UserData() = default;
UserData::UserData(const UserData&) = default;
UserData::UserData(UserData&&) = default;
UserData& UserData::operator=(const UserData&) = default;
UserData& UserData::operator=(UserData&&) = default;
UserData::~UserData() = default;
bool UserData::operator==(const UserData&) const = default;

std::string UserData::ggid() const { return _ggid + BuildInfo::IdSuffix(); }

void UserData::SetGgid(std::string id) { _ggid = std::move(id); }

OrderedMap<int, InfoGun>& UserData::guns() {
    if (!_guns) _guns = StoredOrStartingGuns();
    return *_guns;
}

OrderedMap<int, InfoGun> UserData::StoredOrStartingGuns() {
    if (Preferences::Has("gunstore")) return LoadDictionaryIntInfoGun("gunstore");
    return {{StartingGun, InfoGun{.gun_id = StartingGun}}};
}

void UserData::SetGuns(OrderedMap<int, InfoGun> owned) { _guns = std::move(owned); }

Row<InfoGun> UserData::GetInfoGunById(int gunId) { return guns().Find(gunId); }

int UserData::curPromo() const {
    return std::min(curPromo_, ConfigManager::instance()->configRecommend_Starter()->count() - 1);
}

void UserData::SetCurPromoRepeat(int count) {
    curPromoRepeat_ = count;
    ConfigManager::instance()->configRecommend_Starter()->ResetLifeTime();
}

int UserData::piggyBank_CurGoldAmount() const {
    const UserData& live = Profile();
    const auto pig = ConfigManager::instance()->configPiggyBankInfo()->GetPiggyBankInfoByLevel(live.piggyBank_PigLevel);
    return std::min(Saturated<int>(std::int64_t{live.piggyBank_CurStep} * pig->GoldPerStep), pig->GoldMax);
}

void UserData::RepairAfterLoad(Found found) {
    if (!found.hasWoid && !IsGGIDNull()) woid = _ggid;
    for (int* number : {&gameMoney, &payMoney, &pvpMedal, &curHandSkin}) *number = std::max(*number, 0);
    CurMissionSniper = std::max(CurMissionSniper, 1);
    AdoptOlderEndlessGuns(*this, found.hasNewerEndlessGuns);
    AdoptOlderSkinRecord(*this);
}

}  // namespace game
