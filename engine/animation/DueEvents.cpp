/*
 * Gathers the clip events that a step passes and calls them later. `Collect` queues them, `Drop`
 * blanks those of one source without moving the rest, and `Fire` calls what remains in queue
 * order.
 */
#include "engine/animation/DueEvents.hpp"

#include <cmath>

#include "engine/scene/Component.hpp"

namespace engine {
namespace {

/// A speed without measure must not hang the frame.
constexpr int MostPassesInAStep = 100;

}  // namespace

void DueEvents::Collect(const Clip& clip, const Stretch& stretch, const void* source) {
    const auto events = clip.Events();
    if (events.empty()) return;

    // Backwards is forwards through the clip's mirror image.
    const double length = clip.Length();
    const bool isBackwards = stretch.to < stretch.from;
    const auto ahead = [&](double time) { return isBackwards ? length - time : time; };
    // The start is left out and the end counts, both shifted alike, so an event on the border of
    // two adjoining steps is noted once.
    const double after = ahead(stretch.from) + (stretch.isFirst ? -Stretch::Tolerance : Stretch::Tolerance);
    const double until = ahead(stretch.to) + Stretch::Tolerance;

    // In a looping clip of 2 seconds, a step from 1.9 to 2.1 begins with pass 0; pass 1 then puts
    // an event at 0 at time 2, inside the stretch.
    double passStart = stretch.loops ? std::floor(ahead(stretch.from) / length) * length : 0;
    const int mostPasses = stretch.loops ? MostPassesInAStep : 1;
    for (int pass = 0; pass < mostPasses && passStart <= until; ++pass, passStart += length) {
        for (std::size_t index = 0; index < events.size(); ++index) {
            const auto& event = events[isBackwards ? events.size() - 1 - index : index];
            const double time = passStart + ahead(event->time);
            if (time > after && time <= until) entries.push_back({event, source});
        }
    }
}

void DueEvents::Drop(const void* source) {
    for (Entry& entry : entries) {
        if (entry.source == source) entry.event = nullptr;
    }
}

void DueEvents::Fire(Component& sender) {
    if (entries.empty()) return;
    const Ref<Component> alive = sender;
    for (std::size_t index = 0; index < entries.size() && alive; ++index) {
        // Taken out before the call, and reached by index, because a handler may add entries and
        // so move them in memory.
        const std::shared_ptr<const ClipEvent> event = std::move(entries[index].event);
        if (!event) continue;
        if (event->passesItself) {
            Tell(sender.Object(), event->method, Value(std::const_pointer_cast<ClipEvent>(event)));
        } else {
            Tell(sender.Object(), event->method, event->value);
        }
    }
    entries.clear();
}

}  // namespace engine
