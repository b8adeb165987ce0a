#pragma once

#include <memory>
#include <vector>

#include "engine/animation/Clip.hpp"

namespace engine {

class Component;

/// The way that a clip's time went in one step, in seconds. It may run backwards, and past either end.
struct Stretch {
    /// Sums of frame times miss round numbers by a hair: a time counts as reached this much earlier.
    static constexpr double Tolerance = 5e-5;

    double from = 0;
    double to = 0;
    bool loops = false;
    bool isFirst = false;  ///< the clip has just started, so what stands at `from` counts too
};

/// The clip events of one step. They wait until the bones are posed and all clips have moved on, since their
/// handlers may change anything. For the engine.
class DueEvents {
public:
    /// Enough room for any common step, so that none allocates.
    DueEvents() { entries.reserve(8); }

    /// Notes the events on a stretch, in the order in which they are passed. `source` is for `Drop`.
    void Collect(const Clip& clip, const Stretch& stretch, const void* source = nullptr);
    /// Takes back what has not been fired yet: of one source, or of all.
    void Drop(const void* source);
    void DropAll() { entries.clear(); }

    /// Calls them on the sender's object, for as long as that is active and the sender exists.
    void Fire(Component& sender);

private:
    struct Entry {
        std::shared_ptr<const ClipEvent> event;  ///< none when fired or dropped
        const void* source;
    };

    std::vector<Entry> entries;
};

}  // namespace engine
