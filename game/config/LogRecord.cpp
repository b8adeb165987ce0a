#include "game/config/LogRecord.hpp"

namespace game {

void LogRecord(const Class& recordClass, const void* record) {
    if (!Log::Shows(Log::Level::Debug)) return;

    Log::Debug("{}:", recordClass.Name());
    for (const Field& column : recordClass.Fields()) {
        const Value cell = column.type->Read(static_cast<const char*>(record) + column.offset);
        Log::Debug("--- {}:{}", column.name, cell.ToText());
    }
}

}  // namespace game
