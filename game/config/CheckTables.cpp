#include "game/config/CheckTables.hpp"

#include "engine/assets/ContentCheck.hpp"
#include "engine/assets/Resources.hpp"
#include "engine/assets/TextAsset.hpp"
#include "engine/core/At.hpp"
#include "engine/core/Text.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/TableSource.hpp"
#include "game/config/seasons/ConfigPvP.hpp"
#include "game/config/seasons/ConfigWordlOps.hpp"
#include "game/config/text/CheckTranslations.hpp"

namespace game {
namespace {

std::string FileOf(std::string_view path) { return std::string(path) + ".txt"; }

std::string ColumnsOf(const IConfigDataTable& table) {
    std::vector<std::string> names;
    for (const Field& column : table.RecordClass().Fields()) names.emplace_back(column.name);
    return Join(names, "\t");
}

std::string LastHeaderLine(const std::string& text, TableFormat format) {
    const std::vector<std::string> lines = Split(text, '\n');
    return std::ssize(lines) >= format.headerLines ? Trim(At(lines, format.headerLines - 1)) : "";
}

void CheckListedFiles(ContentCheck& check, const TableListing& listing) {
    if (listing.source.kind == TableSource::Kind::BySeason) return;
    for (const TableFile& file : listing.source.files)
        if (!file.path.empty()) CheckTableFile(check, *listing.MakeTable(), file.path);
}

template <class Seasons>
void CheckSeasonFiles(ContentCheck& check, const Seasons& seasons, TableId tiers, TableId rankings) {
    const auto checkFile = [&](TableId id, std::string_view fileName) {
        const TableListing& listing = TableListing::Of(id);
        CheckTableFile(check, *listing.MakeTable(), listing.SeasonPath(fileName));
    };
    for (const auto season : seasons) {
        checkFile(tiers, season->TierRewardConfig);
        checkFile(rankings, season->GlobalRankingConfig);
    }
}

}  // namespace

void CheckTables(ContentCheck& check) {
    for (const TableListing& listing : TableListing::All()) CheckListedFiles(check, listing);

    using enum TableId;
    const Ref<ConfigManager> tables = ConfigManager::instance();
    CheckSeasonFiles(check, *tables->configWorldOps(), configTierRankingReward, worldOpsRankingRewards);
    CheckSeasonFiles(check, *tables->configPvP(), configTierRankingReward_PvP, pvpRankingRewards);
}

void CheckTableFile(ContentCheck& check, IConfigDataTable& table, std::string_view path) {
    const Ref<TextAsset> file = Resources::Get<TextAsset>(path);
    if (!file) return check.Report(FileOf(path), "the table is missing");

    const std::string columns = ColumnsOf(table);
    if (LastHeaderLine(file->text, table.Format()) != columns)
        return check.Report(FileOf(path), "its header must name these columns: " + Replace(columns, "\t", ", "));
    try {
        table.LoadFromAsset(file);
    } catch (const std::exception& error) {
        return check.Report(FileOf(path), error.what());
    }
    CheckOfferTexts(check, table, FileOf(path));
}

}  // namespace game
