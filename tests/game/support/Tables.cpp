#include "tests/game/support/Tables.hpp"

#include <algorithm>

#include "engine/core/At.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Text.hpp"

namespace game {
namespace {

std::string CellAtRest(const Field& column) {
    if (column.whenEmpty || column.type->kind == Type::Kind::Text) return "";
    return column.type->kind == Type::Kind::Enum ? ToText(column.type->names().Members().front().value) : "0";
}

std::string WholeLine(const Class& record, const std::vector<std::string>& named, const std::string& line) {
    const std::vector<std::string> given = Split(line, '\t');
    if (given.size() != named.size()) Fail("\"{}\" does not have the sketch's {} cells", line, named.size());
    std::vector<std::string> cells;
    for (const Field& column : record.Fields()) {
        const auto place = std::find(named.begin(), named.end(), column.name);
        cells.push_back(place != named.end() ? At(given, place - named.begin()) : CellAtRest(column));
    }
    return Join(cells, "\t") + "\n";
}

}  // namespace

std::string TableText(const IConfigDataTable& table, std::string_view sketch) {
    const Class& record = table.RecordClass();
    std::vector<std::string> lines = Split(sketch, '\n');
    std::erase(lines, "");
    const std::vector<std::string> named = lines.empty() ? lines : Split(lines.front(), '\t');
    for (const std::string& name : named)
        if (!record.Field(name)) Fail("{} has no column {}", record.Name(), name);

    std::vector<std::string> columns;
    for (const Field& column : record.Fields()) columns.emplace_back(column.name);
    std::string text;
    for (int line = 0; line < table.Format().headerLines; ++line) text += Join(columns, "\t") + "\n";
    for (std::size_t line = 1; line < lines.size(); ++line) text += WholeLine(record, named, lines[line]);
    return text;
}

}  // namespace game
