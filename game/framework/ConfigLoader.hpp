#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Row.hpp"
#include "game/framework/IConfigDataTable.hpp"

namespace game {

/// Makes tables and loads them from one or more files, in order. It owns every table that it made, for as long as the
/// program runs: screens and statics hold rows of tables that were dropped long ago.
class ConfigLoader {
public:
    using Paths = std::vector<std::string>;

    /// Takes the player's variant of each file that an A/B campaign lists. When that fails the player leaves the
    /// campaign and gets the plain files. A download that does not read gives way to the file that came with the game;
    /// when that fails too, the table is empty. Failures are logged, never thrown.
    template <class Table>
    static Row<Table> LoadDataConfig(const Paths& dataPaths) {
        return static_cast<Table&>(Load(Make<Table>, dataPaths));
    }

    /// Gives an empty variable a table, without variants. When the files that came with the game fail as well, it holds
    /// what was read.
    template <class Table>
    static void LoadDataConfig(Row<Table>& configTable, const Paths& dataPaths) {
        if (configTable) return;
        configTable = NewTable<Table>();
        Fill(*configTable, dataPaths);
    }

    /// These two take no variants, and throw.
    template <class Table>
    static Row<Table> LoadDataConfigWithoutTryCatch(const Paths& dataPaths) {
        Row<Table> table;
        LoadDataConfigWithoutTryCatch(table, dataPaths);
        return table;
    }

    template <class Table>
    static void LoadDataConfigWithoutTryCatch(Row<Table>& configTable, const Paths& dataPaths) {
        if (configTable) return;
        configTable = NewTable<Table>();
        Append(*configTable, dataPaths);
    }

    /// An empty table that is kept like the loaded ones.
    template <class Table>
    static Row<Table> NewTable() {
        return static_cast<Table&>(Keep(Make<Table>()));
    }

    // The same for whoever knows a table's class only by its name.
    using Maker = std::function<std::unique_ptr<IConfigDataTable>()>;
    static IConfigDataTable& Load(const Maker& make, const Paths& dataPaths);
    static void Fill(IConfigDataTable& table, const Paths& dataPaths);
    static IConfigDataTable& Keep(std::unique_ptr<IConfigDataTable> table);

    /// The last part of a path that is not empty.
    static std::string_view FileNameOf(std::string_view path);

private:
    template <class Table>
    static std::unique_ptr<IConfigDataTable> Make() {
        return std::unique_ptr<IConfigDataTable>(new Table);
    }

    static void Append(IConfigDataTable& table, const Paths& dataPaths);
    static bool TryAppend(IConfigDataTable& table, const Paths& dataPaths, std::string_view attempt);
};

}  // namespace game
