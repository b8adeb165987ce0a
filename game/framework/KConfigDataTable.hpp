#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Row.hpp"
#include "game/framework/IConfigDataTable.hpp"

namespace game {

template <class T>
using Rows = std::vector<Row<T>>;

/// The base of a table with records of type `T`, whose `Describe` lists the columns. Records are shared, never copied,
/// and stay where they are for as long as the table lives, whatever is loaded into it later.
template <class T>
class KConfigDataTable : public IConfigDataTable {
public:
    using Record = T;

    Rows<T> records;  ///< in the order read

    int count() const final { return static_cast<int>(records.size()); }
    auto begin() const { return records.begin(); }
    auto end() const { return records.end(); }

    /// None when the table has no such position.
    Row<T> RowAt(int position) const { return position >= 0 && position < count() ? begin()[position] : nullptr; }
    Row<T> FirstRow() const { return RowAt(0); }
    Row<T> LastRow() const { return RowAt(count() - 1); }

    /// The first record for which `matches(record)` holds, or none.
    template <class Test>
    Row<T> FirstWhere(Test matches) const {
        for (const Row<T> row : records)
            if (matches(*row)) return row;
        return nullptr;
    }

    template <class Test>
    Rows<T> AllWhere(Test matches) const {
        Rows<T> found;
        for (const Row<T> row : records)
            if (matches(*row)) found.push_back(row);
        return found;
    }

    using IConfigDataTable::RebuildIndexField;

    /// Indexes the records by a field that is no column.
    template <class Key>
    void RebuildIndexField(std::string_view fieldName, Key T::*field) {
        if (isEmpty()) return;
        const T& first = *records.front();
        const auto offset = reinterpret_cast<const char*>(&(first.*field)) - reinterpret_cast<const char*>(&first);
        BuildIndex(fieldName, TypeOf<Key>, static_cast<std::size_t>(offset));
    }

    /// The first record with that key, or none. Throws without such an index, which an empty table never gets.
    Row<T> FindRecordByIndex(std::string_view indexName, const IndexKey& key) const {
        const IndexField::Match* match = MatchForOne(indexName, key);
        return match ? static_cast<T*>(match->record) : nullptr;
    }

    /// All records with that key, in table order. Throws as `FindRecordByIndex` does.
    Rows<T> FindRecordsByIndex(std::string_view indexName, const IndexKey& key) const {
        Rows<T> found;
        for (const IndexField::Match* match = MatchForMany(indexName, key); match; match = match->next)
            found.push_back(static_cast<T*>(match->record));
        return found;
    }

protected:
    explicit KConfigDataTable(std::string_view tableName, TableFormat textFormat = {})
        : IConfigDataTable(tableName, textFormat, {ClassOf<T>(), sizeof(T), MakeArray, FreeArray}) {}

    /// What a table's own look-ups call: by index, but a table that is empty or failed to load finds nothing.
    Row<T> Find(std::string_view indexName, const IndexKey& key) const {
        return HasRows() ? FindRecordByIndex(indexName, key) : nullptr;
    }
    Rows<T> FindAll(std::string_view indexName, const IndexKey& key) const {
        return HasRows() ? FindRecordsByIndex(indexName, key) : Rows<T>();
    }

private:
    static void* MakeArray(std::size_t recordCount) { return new T[recordCount](); }
    static void FreeArray(void* first) { delete[] static_cast<T*>(first); }

    bool HasRows() const { return isLoaded() && !records.empty(); }
    void AddRecord(void* record) final { records.push_back(static_cast<T*>(record)); }
    void* RecordAt(std::size_t position) const final { return records[position].Get(); }
    void ClearRecords() final { records.clear(); }
};

}  // namespace game
