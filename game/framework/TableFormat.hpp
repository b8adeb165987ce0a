#pragma once

namespace game {

/// What stands in a table's text besides its records.
struct TableFormat {
    int headerLines = 1;       ///< skipped unread; by custom the last one names the columns
    bool hasComments = false;  ///< whether lines that begin with "//" are skipped
};

}  // namespace game
