#pragma once

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// Writes the name of a record's type and each of its columns to the debug log, if that is shown.
void LogRecord(const Class& recordClass, const void* record);

template <class Record>
void LogRecord(const Record& record) {
    LogRecord(ClassOf<Record>(), &record);
}

}  // namespace game
