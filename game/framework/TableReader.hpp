#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"
#include "game/framework/PlainCell.hpp"
#include "game/framework/TableFormat.hpp"

namespace game {

/// Reads a tab-separated text into records: one to a line, the cells in the order of the record's listed fields.
/// Cells are neither trimmed nor quoted, and the last column takes the rest of its line.
class TableReader {
public:
    /// Keeps views of `text`. Throws when a listed field is of a type that no cell can hold.
    TableReader(const Class& recordClass, TableFormat format, std::string_view text);
    TableReader(const TableReader&) = delete;

    std::size_t RecordCount() const { return lines.size(); }

    /// Fills the columns of `record` from the line of that record. Throws what is wrong with the line, and where.
    void Read(std::size_t index, void* record) const;

private:
    struct Line {
        std::string_view text;
        int number;  ///< from 1 at the top of the text
    };

    struct Column {
        const Field* field;
        std::size_t offset;
        PlainCell::Form form;
    };

    void FindRecordLines(TableFormat format, std::string_view text);
    /// Gives the end of the cell.
    const char* ReadAnyForm(const Column& column, const Line& line, const char* cell, void* target) const;

    const Class& recordClass;
    std::vector<Column> columns;
    std::vector<Line> lines;
    std::string lastLine;  ///< a copy when no line end follows it, so that a zero byte does
};

}  // namespace game
