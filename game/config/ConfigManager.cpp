#include "game/config/ConfigManager.hpp"

#include <algorithm>

#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"
#include "game/config/TableSource.hpp"
#include "game/framework/CDebug.hpp"
#include "game/framework/ConfigLoader.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/map/region/RegionMissionType.hpp"
#include "game/online/ServerConfigManager.hpp"
#include "game/online/bundles/BundleUtil.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

using Kind = TableSource::Kind;

// The table classes are not included here. Each has `IConfigDataTable` as its first base, and so at its own address.
template <class Table>
Row<Table> As(IConfigDataTable* table) {
    return static_cast<Table*>(static_cast<void*>(table));
}

IConfigDataTable* AsBase(void* table) { return static_cast<IConfigDataTable*>(table); }

IConfigDataTable* LoadWithVariant(TableId id, std::string_view path) {
    return &ConfigLoader::Load([id] { return TableListing::Of(id).MakeTable(); }, {std::string(path)});
}

IConfigDataTable* LoadFixed(TableId id) {
    const TableListing& listing = TableListing::Of(id);
    IConfigDataTable& table = ConfigLoader::Keep(listing.MakeTable());
    ConfigLoader::Fill(table, {std::string(listing.source.files[0].path)});
    return &table;
}

/// Gives an empty field a table of its own from the file of that line.
template <class Table>
void FillField(Row<Table>& field, TableId id) {
    if (!field) field = As<Table>(LoadFixed(id));
}

/// The tables of one set of special offers.
struct OfferSet {
    TableId offers, packs, items;
};

/// The usual set, those of the server's schedules 1 to 5, and those that go by whether the player has paid.
constexpr OfferSet SpecialOfferSets[] = {
    {TableId::configRecommend_SpecialOffers00, TableId::configRecommendPack_SpecialOffers00,
     TableId::configRecommendPackItem_SpecialOffers00},
    {TableId::configRecommend_SpecialOffers01, TableId::configRecommendPack_SpecialOffers01,
     TableId::configRecommendPackItem_SpecialOffers01},
    {TableId::configRecommend_SpecialOffers02, TableId::configRecommendPack_SpecialOffers02,
     TableId::configRecommendPackItem_SpecialOffers02},
    {TableId::configRecommend_SpecialOffers03, TableId::configRecommendPack_SpecialOffers03,
     TableId::configRecommendPackItem_SpecialOffers03},
    {TableId::configRecommend_SpecialOffers04, TableId::configRecommendPack_SpecialOffers04,
     TableId::configRecommendPackItem_SpecialOffers04},
    {TableId::configRecommend_SpecialOffers05, TableId::configRecommendPack_SpecialOffers05,
     TableId::configRecommendPackItem_SpecialOffers05},
    {TableId::configRecommend_SpecialOffersFree, TableId::configRecommendPack_SpecialOffersFree,
     TableId::configRecommendPackItem_SpecialOffersFree},
    {TableId::configRecommend_SpecialOffersPaid, TableId::configRecommendPack_SpecialOffersPaid,
     TableId::configRecommendPackItem_SpecialOffersPaid},
};
constexpr int LastSchedule = 5;

RegionMissionType CurrentMissionType() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub ? hub->GetCurRegionMissionType() : RegionMissionType::None;
}

std::size_t FileForMission(const TableSource& source) {
    const RegionMissionType missionType = CurrentMissionType();
    if (missionType == RegionMissionType::WorldOps) return 1;
    return missionType == RegionMissionType::PvP && !source.files[2].path.empty() ? 2 : 0;
}

bool GetsPaidStarterOffers() {
    const Ref<ZSystem> hub = ZSystem::instance();
    return hub && !hub->isAccountAllowCheat && hub->userData->userType != 0;
}

}  // namespace

ConfigManager::ConfigManager() : slots(TableListing::All().size()) {
    for (std::size_t line = 0; line < slots.size(); ++line) {
        const TableSource& source = TableListing::All()[line].source;
        if (source.kind != Kind::File && source.kind != Kind::ByMission) continue;
        for (std::size_t file = 0; file < source.files.size() && !source.files[file].path.empty(); ++file)
            gameConfigs.Set(source.files[file].Key(), &slots[line][file]);
    }
}

#define TABLE(property, Class, source) \
    Row<Class> ConfigManager::property() { return As<Class>(Read(TableId::property)); }
#define SETTABLE(property, Setter, Class, source) \
    TABLE(property, Class, source)                \
    void ConfigManager::Setter(Row<Class> table) { SlotOf(TableId::property) = AsBase(table.Get()); }
#define INNER(name, Class, source)
#define NO_TABLE(property)
#include "game/config/TableList.inc"

IConfigDataTable* ConfigManager::Read(TableId id) {
    const TableSource& source = TableListing::Of(id).source;
    switch (source.kind) {
    case Kind::File:
    case Kind::Fixed: return ReadFile(id, 0);
    case Kind::ByMission: return ReadFile(id, FileForMission(source));
    case Kind::ByUser: return Read(source.freeAndPaid[GetsPaidStarterOffers()]);
    case Kind::BySeason: return ReadSeason(id, source.currentSeasonFile());
    case Kind::Nothing: break;
    }
    return nullptr;
}

IConfigDataTable* ConfigManager::ReadFile(TableId id, std::size_t file) {
    IConfigDataTable*& slot = SlotOf(id, file);
    if (slot) return slot;

    const TableSource& source = TableListing::Of(id).source;
    slot = source.kind == Kind::Fixed ? LoadFixed(id) : LoadWithVariant(id, source.files[file].path);
    if (source.afterLoad) source.afterLoad();
    return slot;
}

IConfigDataTable* ConfigManager::ReadSeason(TableId id, const std::string& fileName) {
    const TableListing& listing = TableListing::Of(id);
    if (!fileName.empty()) {
        IConfigDataTable*& table = seasonTables[Lower(fileName)];
        if (!table) table = LoadWithVariant(id, listing.SeasonPath(fileName));
        if (Class::Named(listing.className)->Holds(*table)) return table;
        Log::Once("The season's file {} was already read as another kind of table", fileName);
    }

    // It stands under no key, so the season's file is read as soon as its row has arrived.
    IConfigDataTable*& emptyTable = SlotOf(id);
    if (!emptyTable) emptyTable = &ConfigLoader::Keep(listing.MakeTable());
    return emptyTable;
}

IConfigDataTable* ConfigManager::ReadByName(std::string_view name) {
    for (std::size_t line = 0; line < slots.size(); ++line) {
        const TableListing& listing = TableListing::All()[line];
        if (!listing.isProperty || listing.name != name) continue;
        if (listing.className.empty()) FailOnCast(name, "table");
        return Read(static_cast<TableId>(line));
    }
    return nullptr;
}

void ConfigManager::FailOnCast(std::string_view name, std::string_view className) {
    Fail("Invalid cast: the property {} is no {}", name, className);
}

std::array<Row<ConfigDailyQuest>, 4> ConfigManager::configDailyQuest() {
    using enum TableId;
    return {As<ConfigDailyQuest>(Read(dailyQuestsDefault)), As<ConfigDailyQuest>(Read(dailyQuestsEasy)),
            As<ConfigDailyQuest>(Read(dailyQuestsNormal)), As<ConfigDailyQuest>(Read(dailyQuestsHard))};
}

Row<ConfigBattle> ConfigManager::configBattleRegion(RegionMissionType missionType) {
    if (missionType == RegionMissionType::PvP) return configBattlePvP();
    const bool isWorldOps = missionType == RegionMissionType::WorldOps;
    return As<ConfigBattle>(Read(isWorldOps ? TableId::worldOpsBattles : TableId::regionBattles));
}

void ConfigManager::Init() {
    isReloadedNRUSpecialConfig = false;
    LoadSpecialOffers(TableId::configRecommend_SpecialOffers00);
    LoadSpecialOffersForm2();
    FillField(configLootBox, TableId::lootBoxes);
    LoadConstSpecialCashPack();
    ResetRankingSystemConst();
    BundleUtil::LoadConfigForMiniEvent();
    BundleUtil::LoadResourceString();
    BundleUtil::LoadDefaultConfig();
}

void ConfigManager::LoadSpecialOffers(TableId offers) {
    const OfferSet& set = *std::ranges::find(SpecialOfferSets, offers, &OfferSet::offers);
    FillField(configRecommendPack_SpecialOffers, set.packs);
    FillField(configRecommendPackItem_SpecialOffers, set.items);
    FillField(configRecommend_SpecialOffers, set.offers);
}

void ConfigManager::LoadSpecialOffersForm2() {
    FillField(configRecommendPack_SpecialOffersForm2, TableId::form2Packs);
    FillField(configRecommendPackItem_SpecialOffersForm2, TableId::form2PackItems);
    FillField(configRecommend_SpecialOffersForm2, TableId::form2Offers);
}

void ConfigManager::DropSpecialOffers() {
    configRecommend_SpecialOffers = nullptr;
    configRecommendPack_SpecialOffers = nullptr;
    configRecommendPackItem_SpecialOffers = nullptr;
}

void ConfigManager::ReloadSpecialOfferConfigBySchedule() {
    const Ref<ServerConfigManager> server = ServerConfigManager::instance();
    const int packId = server->specialOfferPackId;
    if (server->specialOfferForm != 1) return;

    if (packId >= 1 && packId <= LastSchedule) {
        CDebug::Log("Reload speical offer config for form 1 >>>>>>>>>>>>>>>>>>>> {}", packId);
        DropSpecialOffers();
        LoadSpecialOffers(SpecialOfferSets[packId].offers);
    } else if (packId == 0 && server->isSplitUserSegment) {
        const bool hasPaid = Profile().purchasedMoney > 0;
        CDebug::Log("Reload speical offer config form 1 for {} >>>>>>>>>>>>>>>>>>>> {}",
                    hasPaid ? "PaidUser" : "FreeUser", packId);
        DropSpecialOffers();
        LoadSpecialOffers(hasPaid ? TableId::configRecommend_SpecialOffersPaid
                                  : TableId::configRecommend_SpecialOffersFree);
    }
}

void ConfigManager::ReloadSpecialOfferConfigForm2() {
    CDebug::Log("Reload speical offer config for form 2 >>>>>>>>>>>>>>>>>>>> ");
    configRecommend_SpecialOffersForm2 = nullptr;
    configRecommendPack_SpecialOffersForm2 = nullptr;
    configRecommendPackItem_SpecialOffersForm2 = nullptr;
    LoadSpecialOffersForm2();
}

void ConfigManager::ReloadNRUSpecialConfig() {
    const auto loadAnew = [](TableId id) { return LoadWithVariant(id, TableListing::Of(id).source.files[0].path); };
    isReloadedNRUSpecialConfig = true;
    CDebug::Log("Reload for new user -------------------> ConfigWeapon");
    SlotOf(TableId::configItem) = loadAnew(TableId::newPlayerWeapons);
    CDebug::Log("Reload for new user -------------------> ConfigUpgradeItem");
    SlotOf(TableId::configUpgradeItem) = loadAnew(TableId::newPlayerUpgrades);
}

void ConfigManager::Drop(std::string_view key) {
    if (IConfigDataTable*** slot = gameConfigs.Find(key)) **slot = nullptr;
    if (IConfigDataTable** seasonTable = seasonTables.Find(key)) *seasonTable = nullptr;
}

void ConfigManager::UnLoadConfigsInList(const std::vector<std::string>& fileNames) {
    CDebug::Log("Reset configs in list:");
    const bool hadRanks = SlotOf(TableId::configABTestRankSystem) != nullptr;
    for (const std::string& name : fileNames) {
        CDebug::Log("---reset:{}", name);
        Drop(Lower(name));
    }
    // The ranks stand in constants, which no screen's next look at the table would renew.
    if (hadRanks && !SlotOf(TableId::configABTestRankSystem)) ResetRankingSystemConst();
}

void ConfigManager::UnLoadConfigsInFirstBundle(const std::vector<std::string>& assetPaths) {
    constexpr std::size_t EndingLength = 4;
    CDebug::Log("Reset configs in FirstBundle:");
    for (const std::string& path : assetPaths) {
        const std::string_view file = ConfigLoader::FileNameOf(path);
        if (file.size() > EndingLength) Drop(file.substr(0, file.size() - EndingLength));
    }
}

void ConfigManager::UnLoad() {
    DropSpecialOffers();
    UnloadPermanentPackConfig();
    SetConfigBasicGamePack(nullptr);
}

void ConfigManager::UnloadPermanentPackConfig() {
    SetConfigRecommendPack_Permanent(nullptr);
    SetConfigRecommendPackItem_Permanent(nullptr);
    SetConfigRecommend_Permanent(nullptr);
}

void ConfigManager::UnloadSkinConfig() {
    SetConfigItemSkin(nullptr);
    SetConfigHandSkin(nullptr);
}

void ConfigManager::UnloadSupportItemConfig() {
    SetConfigSupportItem(nullptr);
    SetConfigSupportItemPack(nullptr);
    SetConfigSupportItemPackItem(nullptr);
}

void ConfigManager::UnloadRankSystemConfig() {
    SetConfigABTestRankSystem(nullptr);
    SetConfigQuest(nullptr);
    SetConfigUpgradeItem(nullptr);
    SetConfigItem(nullptr);
    SetConfigBattle(nullptr);
    SetConfigEndlessMissionBiasHealth(nullptr);
    SetConfigEndlessReward(nullptr);
    SetConfigZombie(nullptr);
    ResetRankingSystemConst();
}

void ConfigManager::UnloadStarterPackConfig() {
    SetConfigRecommend_Starter_FUser(nullptr);
    SetConfigRecommend_Starter_PUser(nullptr);
    SetConfigRecommendPack_Starter_FUser(nullptr);
    SetConfigRecommendPack_Starter_PUser(nullptr);
    SetConfigRecommendPackItem_Starter_FUser(nullptr);
    SetConfigRecommendPackItem_Starter_PUser(nullptr);
    SetConfigPromoRule_FUser(nullptr);
    SetConfigPromoRule_PUser(nullptr);
    ResetStarterPackConst();
}

}  // namespace game
