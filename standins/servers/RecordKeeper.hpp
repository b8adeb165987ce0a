#pragma once

#include <functional>
#include <utility>

namespace standins {

/// What a server remembers. Its records change only when the change can be kept, so that no answer promises more than
/// the next start finds.
template <class Records>
class RecordKeeper {
public:
    Records records;
    /// Makes changed records last, and answers whether it could. If not, the change is refused. May be none.
    std::function<bool(const Records&)> keep;

protected:
    /// Applies a change if it can be kept, and answers whether it was.
    bool Change(const std::function<void(Records&)>& change) {
        Records next = records;
        change(next);
        if (next == records) return true;
        if (keep && !keep(next)) return false;
        records = std::move(next);
        return true;
    }
};

}  // namespace standins
