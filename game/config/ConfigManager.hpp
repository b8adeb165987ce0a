#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "game/framework/Singleton.hpp"

namespace game {

class ConfigDailyQuest;
class ConfigDecor;
class ConfigGlobalRankingReward;
class ConfigLootBox;
class IConfigDataTable;
struct LevelUpConfig;
enum class RegionMissionType;
enum class TableId : int;

/// Where the game finds its tables: `ConfigManager::instance()->configItem()->GetConfigByID(id)`.
/// A table is loaded at its first read; a file that is missing or damaged is logged and gives an empty table.
/// Dropping a table only makes the next read load it anew: whoever holds the old one, or its rows, keeps them.
class ConfigManager : public Singleton<ConfigManager> {
public:
    ConfigManager();

    // A getter and a setter for each table. The setter replaces the table; given none, it drops it.
#define TABLE(property, Class, source) Row<class Class> property();
#define SETTABLE(property, Setter, Class, source) \
    Row<class Class> property();                  \
    void Setter(Row<class Class> table);
#define INNER(name, Class, source)
#define NO_TABLE(property)
#include "game/config/TableList.inc"

    /// The row of the player's level; may be none.
    Row<LevelUpConfig> configLevelUpCache();
    /// The default, easy, normal and hard daily quests.
    std::array<Row<ConfigDailyQuest>, 4> configDailyQuest();
    Row<ConfigBattle> configBattleRegion(RegionMissionType missionType);
    /// The ranking rewards of a season; an empty table for a season without a row.
    Row<ConfigGlobalRankingReward> configGlobalRankingReward(int worldOpsId);
    Row<ConfigGlobalRankingReward> configGlobalRankingReward_PvP(int pvpId);

    /// Reads the property whose name stands in data. None when there is no such property; throws when it is no `T`.
    template <class T>
    Row<T> GetConfigByName(std::string_view name) {
        IConfigDataTable* table = ReadByName(name);
        T* typed = dynamic_cast<T*>(table);
        if (table && !typed) FailOnCast(name, TypeName<T>());
        return typed;
    }

    // The special offers that are on show; none until `Init`.
    Row<ConfigRecommend> configRecommend_SpecialOffers;
    Row<ConfigRecommendPack> configRecommendPack_SpecialOffers;
    Row<ConfigRecommendPackItem> configRecommendPackItem_SpecialOffers;
    Row<ConfigRecommend> configRecommend_SpecialOffersForm2;
    Row<ConfigRecommendPack> configRecommendPack_SpecialOffersForm2;
    Row<ConfigRecommendPackItem> configRecommendPackItem_SpecialOffersForm2;

    Row<ConfigLootBox> configLootBox;  ///< none until `Init`
    Row<ConfigDecor> configDecor;      ///< the map's decoration while an event runs; `BundleUtil` sets it

    std::int64_t specialCashPackTimelife = 0;  ///< seconds
    bool isLoadCheatConfig = false;            ///< Nothing reads it.
    bool isReloadedNRUSpecialConfig = false;   ///< Nothing reads it.

    /// Loads the tables that start-up needs. A second call loads only those of them that were dropped meanwhile.
    void Init();
    void LoadConstSpecialCashPack();
    void LoadAppleReviewCheatConfig() { isLoadCheatConfig = true; }

    /// Chooses which special-offer tables are on show: by the server's schedule, or by the kind of player.
    void ReloadSpecialOfferConfigBySchedule();
    void ReloadSpecialOfferConfigForm2();
    /// Uses the gun and upgrade tables for new players in place of the usual ones.
    void ReloadNRUSpecialConfig();

    /// Drops the tables of these files, named without folder in any letter case.
    void UnLoadConfigsInList(const std::vector<std::string>& fileNames);
    /// Drops the tables that a bundle brings, given as `Bundle::Names` gives them.
    void UnLoadConfigsInFirstBundle(const std::vector<std::string>& assetPaths);
    /// Drops the special offers on show, the permanent packs and the bank's packs. `Init` must follow.
    void UnLoad();
    void UnloadPermanentPackConfig();
    void UnloadSkinConfig();
    void UnloadSupportItemConfig();
    /// Dropping either of these tables also works out anew the constants that are copied from it.
    void UnloadRankSystemConfig();
    void UnloadStarterPackConfig();

    /// Copies the unlock levels and the highest gun level from their table to `ZDefine`.
    void ResetRankingSystemConst();
    /// Chooses the starter promotion's scheme by its first rule, and the trial gun that goes with it.
    void ResetStarterPackConst();

private:
    /// The loaded tables of one line of TableList.inc, one for each file that the line can name; null until read.
    using Slots = std::array<IConfigDataTable*, 3>;

    IConfigDataTable* Read(TableId id);
    IConfigDataTable* ReadFile(TableId id, std::size_t file);
    IConfigDataTable* ReadSeason(TableId id, const std::string& fileName);
    IConfigDataTable* ReadByName(std::string_view name);
    [[noreturn]] static void FailOnCast(std::string_view name, std::string_view className);

    IConfigDataTable*& SlotOf(TableId id, std::size_t file = 0) { return slots[static_cast<std::size_t>(id)][file]; }
    void Drop(std::string_view key);
    void LoadSpecialOffers(TableId offers);
    void LoadSpecialOffersForm2();
    void DropSpecialOffers();

    std::vector<Slots> slots;                                 ///< by `TableId`
    OrderedMap<std::string, IConfigDataTable**> gameConfigs;  ///< the slots that can be dropped, by key
    OrderedMap<std::string, IConfigDataTable*> seasonTables;  ///< by key
    Row<LevelUpConfig> cachedLevelUp;
    int cachedLevel = -1;
};

}  // namespace game
