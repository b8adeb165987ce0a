#pragma once

#include <string>
#include <string_view>

#include "engine/assets/ContentCheck.hpp"
#include "engine/core/Row.hpp"
#include "engine/core/Text.hpp"
#include "game/config/TableSource.hpp"

namespace game {

/// One row of a table. What is wrong with it is reported with the table's file and the row's id.
class CheckedRow {
public:
    /// `id` names the row to its author: a number or a text.
    template <class Id>
    CheckedRow(ContentCheck& check, TableId table, const Id& id) : check(check), table(table), id(ToText(id)) {}

    /// `found` is what was looked up: a row, an asset, a fact.
    template <class Found>
    void Needs(const Found& found, std::string_view what) const {
        RefuseIf(!found, Fill("lacks {0}", what));
    }

    template <class Found, class Key>
    void NeedsRow(const Found& found, TableId other, const Key& key) const {
        Needs(found, Fill("a row {0} in {1}", key, TableListing::Of(other).File()));
    }

    /// `found` is the row that its id leads to. A table never comes to a later one of the same id.
    template <class Record>
    void NeedsOwnId(Row<Record> found, const Record& own) const {
        RefuseIf(found.Get() != &own, "has an id that is taken");
    }

    void NeedsText(int textId) const;
    void NeedsTemplate(const std::string& path) const;

    /// `fault` goes on from the row: "asks for 10 kills, but its waves bring 5".
    void RefuseIf(bool isFaulty, std::string_view fault) const {
        if (isFaulty) check.Report(TableListing::Of(table).File(), Fill("the row {0} {1}", id, fault));
    }

private:
    ContentCheck& check;
    TableId table;
    std::string id;
};

}  // namespace game
