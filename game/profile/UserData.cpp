#include "game/profile/UserData.hpp"

#include <utility>

#include "engine/assets/Preferences.hpp"

namespace game {
namespace {

constexpr int StartingGun = 2;

OrderedMap<int, InfoGun> StoredOrStartingGuns() {
    if (Preferences::Has("gunstore")) PENDING("reads the stored guns with LoadDictionaryIntInfoGun");
    return {{StartingGun, InfoGun{.gun_id = StartingGun}}};
}

}  // namespace

UserData::UserData() = default;
UserData::UserData(const UserData&) = default;
UserData::UserData(UserData&&) = default;
UserData& UserData::operator=(const UserData&) = default;
UserData& UserData::operator=(UserData&&) = default;
UserData::~UserData() = default;
bool UserData::operator==(const UserData&) const = default;

std::string UserData::ggid() const {
    PENDING("appends BuildInfo::IdSuffix");
    return _ggid;
}

void UserData::SetGgid(std::string id) { _ggid = std::move(id); }

OrderedMap<int, InfoGun>& UserData::guns() {
    if (!_guns) _guns = StoredOrStartingGuns();
    return *_guns;
}

void UserData::SetGuns(OrderedMap<int, InfoGun> owned) { _guns = std::move(owned); }

Row<InfoGun> UserData::GetInfoGunById(int gunId) { return guns().Find(gunId); }

int UserData::curPromo() const {
    PENDING("holds the index to the rows of the starter table");
    return curPromo_;
}

void UserData::SetCurPromoRepeat(int count) {
    curPromoRepeat_ = count;
    PENDING("restarts the life time of the starter promotions");
}

int UserData::piggyBank_CurGoldAmount() const {
    PENDING("works out the gold from the piggy-bank table");
    return 0;
}

}  // namespace game
