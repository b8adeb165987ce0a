#include <algorithm>

#include "engine/core/Error.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/offers/ConfigConvertEventLootBox.hpp"
#include "game/config/offers/ConfigLootBox.hpp"
#include "game/config/offers/GameReward.hpp"
#include "game/config/offers/KLootBox.hpp"
#include "game/config/offers/KLootBoxConfig.hpp"
#include "game/config/offers/KLootBoxItemRateConfig.hpp"
#include "game/config/offers/KLootBoxModConfig.hpp"
#include "game/config/offers/KLootBoxModLevelRateConfig.hpp"
#include "game/events/LazyEventController.hpp"
#include "game/framework/CDebug.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr Colour Gray{0.5f, 0.5f, 0.5f};
constexpr int EventDrawRange = 1000;

std::optional<Vec3> ThreeNumbers(std::string_view text, char separator) {
    const std::vector<std::string> pieces = SplitNonEmpty(text, separator);
    if (pieces.size() != 3) return std::nullopt;
    const auto x = ParseReal(pieces[0]), y = ParseReal(pieces[1]), z = ParseReal(pieces[2]);
    if (!x || !y || !z) return std::nullopt;
    return Vec3(*x, *y, *z);
}

Colour ColourOf(std::string_view text) {
    const std::optional<Vec3> bytes = ThreeNumbers(text, '|');
    return bytes ? Colour{bytes->x / 255, bytes->y / 255, bytes->z / 255} : Gray;
}

template <class T>
int SumOf(const Rows<T>& rows, int T::*column) {
    int sum = 0;
    for (const Row<T> row : rows) sum = Add(sum, (*row).*column);
    return sum;
}

/// Reads the numbers of a text such as "10;20" into `fields`, and empties the text so that it is read only once.
void TakeNumbers(std::string& text, std::initializer_list<int*> fields) {
    if (text.empty()) return;
    const std::vector<std::string> pieces = Split(text, ';');
    auto piece = pieces.begin();
    for (int* field : fields) {
        const std::optional<int> number = piece != pieces.end() ? ParseWhole(*piece++) : std::nullopt;
        if (!number) Fail("\"{}\" is not {} whole numbers", text, fields.size());
        *field = *number;
    }
    text.clear();
}

}  // namespace

void KLootBox::Describe(ClassList<KLootBox>& it) {
    FIELDS(id, name, numDropMin, numDropMax, waitTime, gold, paymentId, defaultPrice, instantOpenPrice,
           timePerReduceGoldStep, reduceTimePercent, freePerDay, freeWaitTime, loseDropRate, smallWinDropRate,
           bigWinDropRate, bgSpriteName, effectSpriteName, iconSpriteName, nameColor, modRateText, modRateColor,
           forcedDroneId, forcedGunId, stepToForceGetGun, itemRateConfigName, modLevelRateConfigName, showItemTime,
           followItemPos);
}

bool KLootBox::canForceGetDrone() const {
    const std::vector<int>& given = Profile().getDroneFromLootBox;
    return forcedDroneId >= 0 && std::find(given.begin(), given.end(), id) == given.end();
}

bool KLootBox::canForceGetGun() const {
    if (forcedGunId < 0 || stepToForceGetGun < 1) return false;
    UserData& profile = Profile();
    const int* opened = profile.getGunFromLootBox.Find(id);
    return (opened ? *opened : 0) < stepToForceGetGun && !profile.guns().Has(forcedGunId);
}

Colour KLootBox::GetNameColor() const { return ColourOf(nameColor); }

Colour KLootBox::GetRateColor() const { return ColourOf(modRateColor); }

KLootBox::FollowItemPos KLootBox::GetFollowItemPos() const {
    const std::vector<std::string> stands = SplitNonEmpty(followItemPos, '|');
    if (stands.size() != 2) return {};
    const auto mod = ThreeNumbers(stands[0], ';'), gun = ThreeNumbers(stands[1], ';');
    return mod && gun ? FollowItemPos{*mod, *gun} : FollowItemPos{};
}

std::string KLootBox::ToString() const { return Fill("LootBox: id={0} name={1} wait={2} mins", id, name, waitTime); }

KLootBoxConfig::KLootBoxConfig() : KConfigDataTable("LootBoxConfig") {}

Row<KLootBoxConfig> KLootBoxConfig::OfRunningEvent() {
    const Ref<ZSystem> hub = ZSystem::instance();
    const bool runs = hub && hub->lazyEventController && hub->lazyEventController->isValidEventTime();
    return runs ? ConfigManager::instance()->configKLootBox_Event() : nullptr;
}

void KLootBoxConfig::OnDataLoaded() {
    RebuildIndexField("id");
    RebuildIndexField("name");
    RebuildIndexField("paymentId");
}

Row<KLootBox> KLootBoxConfig::GetLootBox(int id) const { return FindHereOrInEvent("id", id); }

Row<KLootBox> KLootBoxConfig::GetLootBoxByName(std::string_view boxName) const {
    return FindHereOrInEvent("name", boxName);
}

Row<KLootBox> KLootBoxConfig::GetLootBoxByPaymentId(int paymentId) const {
    return FindHereOrInEvent("paymentId", paymentId);
}

int KLootBoxConfig::getDropRate(const KLootBox& box, KLootBox::Mode mode) {
    switch (mode) {
    case KLootBox::Mode::Lose: return box.loseDropRate;
    case KLootBox::Mode::WinSmall: return box.smallWinDropRate;
    case KLootBox::Mode::WinBig: return box.bigWinDropRate;
    }
    return 0;
}

Row<KLootBox> KLootBoxConfig::RandomLootBox(KLootBox::Mode mode) const {
    if (const Row<KLootBoxConfig> eventBoxes = OfRunningEvent())
        if (const auto box = eventBoxes->RandomLootBoxEvent(mode)) return box;

    const int total = TotalDropRate(mode);
    return total > 0 ? BoxAt(Random::Shared().Below(total), mode) : nullptr;
}

Row<KLootBox> KLootBoxConfig::RandomLootBoxEvent(KLootBox::Mode mode) const {
    return TotalDropRate(mode) > 0 ? BoxAt(Random::Shared().Below(EventDrawRange), mode) : nullptr;
}

Row<KLootBox> KLootBoxConfig::FindHereOrInEvent(std::string_view column, const IndexKey& key) const {
    if (const auto box = Find(column, key)) return box;
    const Row<KLootBoxConfig> eventBoxes = OfRunningEvent();
    return eventBoxes ? eventBoxes->Find(column, key) : nullptr;
}

int KLootBoxConfig::TotalDropRate(KLootBox::Mode mode) const {
    int total = 0;
    for (const auto box : records) total = Add(total, getDropRate(*box, mode));
    return total;
}

Row<KLootBox> KLootBoxConfig::BoxAt(int draw, KLootBox::Mode mode) const {
    int sum = 0;
    for (const auto box : records) {
        sum = Add(sum, getDropRate(*box, mode));
        if (sum > draw) return box;
    }
    return nullptr;
}

void KLootBoxItemRateRecord::Describe(ClassList<KLootBoxItemRateRecord>& it) {
    FIELDS(id, type, itemid, rate, maxlevel);
}

KLootBoxItemRateConfig::KLootBoxItemRateConfig() : KConfigDataTable("KLootBoxItemRateConfig") {}

void KLootBoxItemRateConfig::OnDataLoaded() {
    using enum GameReward::GameRewardType;
    for (const auto item : records) item->itemType = item->type == "gun" ? GUN : MOD;
}

int KLootBoxItemRateConfig::GetTotalPercent() const { return SumOf(records, &KLootBoxItemRateRecord::rate); }

void KLootBoxModLevelRateRecord::Describe(ClassList<KLootBoxModLevelRateRecord>& it) {
    FIELDS(level, rate_upgradablemod, rate_limitedtimemod);
}

KLootBoxModLevelRateConfig::KLootBoxModLevelRateConfig() : KConfigDataTable("KLootBoxModLevelRateConfig") {}

void KLootBoxModLevelRateConfig::OnDataLoaded() { RebuildIndexField("level"); }

int KLootBoxModLevelRateConfig::GetTotalPercentUpgradable() const {
    return SumOf(records, &KLootBoxModLevelRateRecord::rate_upgradablemod);
}

int KLootBoxModLevelRateConfig::GetTotalPercentLimitedTime() const {
    return SumOf(records, &KLootBoxModLevelRateRecord::rate_limitedtimemod);
}

void KLootBoxMod::Describe(ClassList<KLootBoxMod>& it) { FIELDS(boxId, mid, maxLevels, rate); }

KLootBoxModConfig::KLootBoxModConfig() : KConfigDataTable("LootBoxModConfig") {}

void KLootBoxModConfig::OnDataLoaded() { RebuildIndexField("boxId"); }

Rows<KLootBoxMod> KLootBoxModConfig::GetLootBoxModes(int id) const { return FindAll("boxId", id); }

void ConfigLootBoxRecord::Describe(ClassList<ConfigLootBoxRecord>& it) {
    FIELDS(Type, DropRate, TimeOpen, SkipMinsPerGold, RewardCash, RewardGold, RewardBoost, RewardConsumable,
           RewardSkinPart);
}

void ConfigLootBoxRecord::ParseData() {
    TakeNumbers(RewardCash, {&MinCash, &MaxCash});
    TakeNumbers(RewardGold, {&MinGold, &MaxGold});
    TakeNumbers(RewardBoost, {&RateBoost, &MinBoost, &MaxBoost});
    TakeNumbers(RewardConsumable, {&RateConsumable, &MinConsumable, &MaxConsumable});
    TakeNumbers(RewardSkinPart, {&NumofTypeSkinPart, &MinNumofSkinPart, &MaxNumofSkinPart});
}

void ConfigLootBoxRecord::PrintDebug() const {
    CDebug::Log("Loot box {}: rate {}, time {}, minutes per gold {}, cash {}-{}, gold {}-{}", Type, DropRate, TimeOpen,
                SkipMinsPerGold, MinCash, MaxCash, MinGold, MaxGold);
    CDebug::Log("boosts {}: {}-{}, consumables {}: {}-{}, skin parts {}: {}-{}", RateBoost, MinBoost, MaxBoost,
                RateConsumable, MinConsumable, MaxConsumable, NumofTypeSkinPart, MinNumofSkinPart, MaxNumofSkinPart);
}

ConfigLootBox::ConfigLootBox() : KConfigDataTable("ConfigLootBox") {}

void ConfigLootBox::OnDataLoaded() {
    RebuildIndexField("Type");
    for (const auto box : records) box->ParseData();
}

Row<ConfigLootBoxRecord> ConfigLootBox::GetConfigById(std::uint8_t boxid) const { return Find("Type", boxid); }

void ConfigConvertEventLootBoxRecord::Describe(ClassList<ConfigConvertEventLootBoxRecord>& it) {
    FIELDS(EventBoxId, TargetBoxId);
}

ConfigConvertEventLootBox::ConfigConvertEventLootBox() : KConfigDataTable("ConfigConvertEventLootBox") {}

void ConfigConvertEventLootBox::OnDataLoaded() { RebuildIndexField("EventBoxId"); }

Row<ConfigConvertEventLootBoxRecord> ConfigConvertEventLootBox::GetConfigByEventBoxId(int eventboxid) const {
    return Find("EventBoxId", eventboxid);
}

}  // namespace game
