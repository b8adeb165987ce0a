#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/framework/ConfigLoader.hpp"
#include "tests/support/Content.hpp"

// A test writes a table as a sketch: a first line that names the columns it cares about, in any order, then its rows,
// all with tabs. Every other cell is empty where its column allows that, else 0.

namespace game {

/// The whole text, with header, for a table of the same class as `table`.
std::string TableText(const IConfigDataTable& table, std::string_view sketch);

template <class Table>
std::string TableText(std::string_view sketch) {
    return TableText(Table(), sketch);
}

/// `TableFrom<ConfigResourceString>("id\tEnglish\n7\tPlay")`
template <class Table>
Row<Table> TableFrom(std::string_view sketch) {
    const Row<Table> table = ConfigLoader::NewTable<Table>();
    table->LoadFromString(TableText(*table, sketch));
    return table;
}

/// Lays the table over the content, for the registry's first read: `PutTable<ConfigAP>("Config/ConfigAP", sketch)`.
template <class Table>
void PutTable(const std::string& path, std::string_view sketch) {
    PutContent({{path + ".txt", TableText<Table>(sketch)}});
}

/// One field of each row: `EXPECT_THAT(ColumnOf(missions, &RegionMissionConfig::Id), ElementsAre(3, 5))`.
template <class Record, class Cell>
std::vector<Cell> ColumnOf(const std::vector<Row<Record>>& rows, Cell Record::*field) {
    std::vector<Cell> cells;
    for (const Row<Record> row : rows) cells.push_back((*row).*field);
    return cells;
}

}  // namespace game
