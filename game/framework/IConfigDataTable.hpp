#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"
#include "game/framework/IndexField.hpp"
#include "game/framework/TableFormat.hpp"

namespace engine {
class TextAsset;
}

namespace game {

/// All of a table that does not depend on the type of its records: loading, the records' memory and the indexes.
/// Tables derive from `KConfigDataTable<T>`. Every load throws what went wrong; `ConfigLoader` logs it.
class IConfigDataTable : public Tracked {
public:
    ~IConfigDataTable() override;

    /// The name for the log; it is neither the file's name nor the registry's key.
    const std::string& GetName() const { return name; }
    /// Its listed fields are the columns.
    const Class& RecordClass() const { return recordType.described; }
    TableFormat Format() const { return format; }

    /// Whether a load has run to its end since the last `Clear`.
    bool isLoaded() const { return loaded; }
    virtual int count() const = 0;
    bool isEmpty() const { return count() == 0; }

    /// Until `EndLoadAppend`, which runs the after-load step once, each load adds to the records.
    void BeginLoadAppend() { isAppendLoading = true; }
    void EndLoadAppend();

    /// Replaces the records, unless appending. A text with a fault adds none.
    void LoadFromString(std::string_view content);
    void LoadFromAsset(Ref<TextAsset> asset);
    /// Takes the text from the first downloaded bundle that has the path's last part, else from the built-in content.
    void LoadFromAssetPath(std::string_view assetPath);

    /// Empties the list of records. Those that were handed out stay valid, and the indexes stay as they are.
    void Clear();

    /// Indexes the records by a column of whole numbers or texts. An empty table gets no index.
    void RebuildIndexField(std::string_view fieldName);
    bool IsFieldIndexed(std::string_view fieldName) const { return IndexNamed(fieldName) != nullptr; }

protected:
    struct RecordType {
        const Class& described;
        std::size_t size;
        void* (*makeArray)(std::size_t count);
        void (*freeArray)(void* first);
    };

    IConfigDataTable(std::string_view tableName, TableFormat textFormat, const RecordType& type);

    /// The after-load step: builds the indexes and fills the fields that are no columns.
    virtual void OnDataLoaded() {}

    void BuildIndex(std::string_view indexName, const Type& keyType, std::size_t offset);
    /// Both give the first match or null, and throw when there is no such index or its keys are of the other kind.
    const IndexField::Match* MatchForOne(std::string_view indexName, const IndexKey& key) const;
    const IndexField::Match* MatchForMany(std::string_view indexName, const IndexKey& key) const;

private:
    virtual void AddRecord(void* record) = 0;
    virtual void* RecordAt(std::size_t position) const = 0;
    virtual void ClearRecords() = 0;

    void FinishLoad();
    const IndexField* IndexNamed(std::string_view indexName) const;

    std::string name;
    TableFormat format;
    RecordType recordType;
    std::vector<std::shared_ptr<void>> recordArrays;  ///< one for each text ever read: others may still hold its rows
    std::vector<IndexField> indices;
    bool loaded = false;
    bool isAppendLoading = false;
};

}  // namespace game
