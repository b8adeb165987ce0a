/*
 * Reads records by walking a line's cells and the type's columns in step. The constructor lists
 * the columns and finds the record lines once; Read may then be called for any index. Each cell is
 * tried by PlainCell first, and ReadAnyForm takes over what that did not finish, or throws. The
 * lines are views, so the caller's text must outlive the reader.
 */
#include "game/framework/TableReader.hpp"

#include <algorithm>

#include "engine/core/Error.hpp"
#include "game/framework/TableCell.hpp"

namespace game {

TableReader::TableReader(const Class& type, TableFormat format, std::string_view text) : recordClass(type) {
    columns.reserve(type.Fields().size());
    for (const Field& field : type.Fields()) {
        const std::optional<PlainCell::Form> form = PlainCell::FormOf(*field.type);
        if (!form) {
            Fail("the field {} of {} cannot be a column: it is of type {}", field.name, type.Name(),
                 TableCell::NameOfType(*field.type));
        }
        columns.push_back({&field, field.offset, *form});
    }
    FindRecordLines(format, text);
}

// Skipped lines are counted too, so that the numbers in error messages match the text. Empty lines
// stay records, which Read refuses, but a line end at the very end starts no further line.
void TableReader::FindRecordLines(TableFormat format, std::string_view text) {
    // Each kind of line end is searched again only once it was passed: most texts hold just one of the two.
    std::size_t nextFeed = text.find('\n');
    std::size_t nextReturn = text.find('\r');
    int number = 0;
    for (std::size_t start = 0; start < text.size();) {
        if (nextFeed < start) nextFeed = text.find('\n', start);
        if (nextReturn < start) nextReturn = text.find('\r', start);
        const std::size_t end = std::min({nextFeed, nextReturn, text.size()});
        const std::string_view line = text.substr(start, end - start);
        // A return directly followed by a feed is one line end: with the return at 10 and the feed
        // at 11, the next line starts at 12.
        start = end + (end == nextReturn && end + 1 == nextFeed ? 2 : 1);

        if (++number <= format.headerLines) continue;
        if (format.hasComments && TableCell::WithoutLeadingBlanks(line).starts_with("//")) continue;
        // PlainCell reads digits until something else stops it, so a last line without a line end
        // needs the zero byte of a string behind it.
        lines.push_back({end < text.size() ? line : lastLine.assign(line), number});
    }
}

// When this throws, the columns before the faulty cell are already stored in the record.
void TableReader::Read(std::size_t index, void* record) const {
    const Line& line = lines.at(index);
    if (TableCell::IsBlank(line.text)) Fail("line {} is empty", line.number);

    const char* cell = line.text.data();
    const char* const lineEnd = cell + line.text.size();
    const Column* const last = &columns.at(columns.size() - 1);
    for (const Column* column = columns.data();; ++column) {
        void* target = static_cast<char*>(record) + column->offset;
        const char* stop = PlainCell::Read(column->form, cell, lineEnd, target);
        // A quick read may stop early: in "1,200" it stores 1 and stops at the comma, then
        // ReadAnyForm overwrites that with 1200. A last text column that holds a tab also goes
        // that way, to get the rest of the line.
        const bool wasPlain = column == last ? stop == lineEnd : stop && *stop == '\t';
        if (!wasPlain) [[unlikely]]
            stop = ReadAnyForm(*column, line, cell, target);
        if (column == last) return;
        cell = stop + 1;
    }
}

const char* TableReader::ReadAnyForm(const Column& column, const Line& line, const char* start, void* target) const {
    const auto position = static_cast<std::size_t>(start - line.text.data());
    std::string_view cell = line.text.substr(position);
    if (&column != &columns.back()) {
        const std::size_t tab = cell.find('\t');
        if (tab == cell.npos) {
            Fail("line {} has no tab after the column {}: the record has fewer fields than its type", line.number,
                 column.field->name);
        }
        cell = cell.substr(0, tab);
    }

    const Field& field = *column.field;
    // An empty text is a value in itself, so only the other kinds fall back on the field's value
    // for empty cells.
    const bool isLeftOut = field.type->kind != Type::Kind::Text && TableCell::IsBlank(cell);
    if (isLeftOut && !field.whenEmpty) {
        Fail("line {}: the cell {} of {} is blank, and its column has no value for an empty cell", line.number,
             field.name, recordClass.Name());
    }
    if (!TableCell::Convert(isLeftOut ? *field.whenEmpty : cell, *field.type, target)) {
        Fail("line {}, column {}, field {}: \"{}\" is no {}", line.number, position + 1, field.name, cell,
             TableCell::NameOfType(*field.type));
    }
    // Measured by the cell in the line, even if another text was converted in its place, so that
    // Read finds the tab there.
    return start + cell.size();
}

}  // namespace game
