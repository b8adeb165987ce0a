#pragma once

#include <array>
#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace game {

class IConfigDataTable;

/// The lines of "game/config/TableList.inc".
enum class TableId : int {
#define TABLE(property, ...) property,
#define SETTABLE(property, ...) property,
#define INNER(name, ...) name,
#define NO_TABLE(property) property,
#include "game/config/TableList.inc"
};

struct TableFile {
    std::string_view path;
    std::string_view ownKey;  ///< empty: the usual one

    /// What the table is dropped by: as a rule the file's name in lower case.
    std::string Key() const;
};

/// Where a table comes from.
struct TableSource {
    enum class Kind {
        Nothing,    ///< always none
        File,       ///< one file, or its A/B variant; read again after its key was dropped
        ByMission,  ///< as `File`: the usual file, that of World Ops or, where there is one, that of PvP
        ByUser,     ///< one of two other properties: for a free player or for a paying one
        BySeason,   ///< as `File`: the one in the folder `files[0]` that the season's row names
        Fixed,      ///< one file without variants, which no key drops
    };

    Kind kind = Kind::Nothing;
    std::array<TableFile, 3> files;
    std::array<TableId, 2> freeAndPaid{};
    std::string (*currentSeasonFile)() = nullptr;  ///< gives the empty text when the season has no row
    void (*afterLoad)() = nullptr;                 ///< runs once the table is stored, so it may read it
};

/// One line of the list.
struct TableListing {
    std::string_view name;
    std::string_view className;  ///< empty for a property that is no table
    TableSource source;
    bool isProperty = true;

    /// An empty table of its class. Throws when the class is in no folder's `Classes.cpp`.
    std::unique_ptr<IConfigDataTable> MakeTable() const;
    /// Its usual file, as faults name it.
    std::string File() const { return std::string(source.files[0].path) + ".txt"; }
    std::string SeasonPath(std::string_view fileName) const {
        return std::string(source.files[0].path).append(fileName);
    }

    /// In the order of `TableId`.
    static std::span<const TableListing> All();
    static const TableListing& Of(TableId id) { return All()[static_cast<std::size_t>(id)]; }
};

/// The files with the tier rewards of the seasons that are running.
std::string WorldOpsTierFile();
std::string PvPTierFile();

}  // namespace game
