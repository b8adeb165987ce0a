#include "game/framework/IConfigDataTable.hpp"

#include "engine/core/Error.hpp"
#include "game/framework/TableReader.hpp"

namespace game {

IConfigDataTable::IConfigDataTable(std::string_view tableName, TableFormat textFormat, const RecordType& type)
    : name(tableName), format(textFormat), recordType(type) {}

IConfigDataTable::~IConfigDataTable() = default;

void IConfigDataTable::EndLoadAppend() {
    if (!isAppendLoading) return;
    FinishLoad();
    isAppendLoading = false;
}

void IConfigDataTable::LoadFromString(std::string_view content) {
    if (content.empty()) Fail("Content is null or empty");
    if (!isAppendLoading && loaded) Clear();

    const TableReader reader(recordType.described, format, content);
    const std::size_t recordCount = reader.RecordCount();
    const std::shared_ptr<void> array(recordType.makeArray(recordCount), recordType.freeArray);
    char* const first = static_cast<char*>(array.get());
    for (std::size_t index = 0; index < recordCount; ++index) reader.Read(index, first + index * recordType.size);

    recordArrays.push_back(array);
    for (std::size_t index = 0; index < recordCount; ++index) AddRecord(first + index * recordType.size);
    if (!isAppendLoading) FinishLoad();
}

void IConfigDataTable::FinishLoad() {
    loaded = true;
    OnDataLoaded();
}

void IConfigDataTable::Clear() {
    ClearRecords();
    loaded = false;
}

void IConfigDataTable::RebuildIndexField(std::string_view fieldName) {
    if (isEmpty()) return;
    const Field* field = recordType.described.Field(fieldName);
    if (!field) Fail("Field [{}] not found", fieldName);
    BuildIndex(fieldName, *field->type, field->offset);
}

void IConfigDataTable::BuildIndex(std::string_view indexName, const Type& keyType, std::size_t offset) {
    std::vector<void*> records(static_cast<std::size_t>(count()));
    for (std::size_t position = 0; position < records.size(); ++position) records[position] = RecordAt(position);
    IndexField built(indexName, keyType, offset, records);
    std::erase_if(indices, [&](const IndexField& index) { return index.Name() == built.Name(); });
    indices.push_back(std::move(built));
}

const IndexField* IConfigDataTable::IndexNamed(std::string_view indexName) const {
    for (const IndexField& index : indices)
        if (index.Name() == indexName) return &index;
    return nullptr;
}

const IndexField::Match* IConfigDataTable::MatchForOne(std::string_view indexName, const IndexKey& key) const {
    const IndexField* index = IndexNamed(indexName);
    if (!index) Fail("Index not found 1{}{}", indexName.empty() ? "." : ": ", indexName);
    if (index->HasTextKeys() != key.isText) Fail("Index type and search key mismatch");
    return index->Find(key);
}

const IndexField::Match* IConfigDataTable::MatchForMany(std::string_view indexName, const IndexKey& key) const {
    const IndexField* index = IndexNamed(indexName);
    if (!index) Fail("Index not found 2{}", indexName.empty() ? "." : indexName);
    if (index->HasTextKeys() != key.isText) Fail("Index type mismatch");
    return index->Find(key);
}

}  // namespace game
