/*
 * Fills a clip from its JSON and keeps its events in order of time. `Read` sets the length before
 * the events and the motion, because events are held to it and the key poses are resampled over
 * it.
 */
#include "engine/animation/Clip.hpp"

#include <algorithm>

#include "engine/animation/KeyPoses.hpp"
#include "engine/assets/ContentNode.hpp"
#include "engine/core/Error.hpp"

namespace engine {

void ClipEvent::Describe(ClassList<ClipEvent>& it) { FIELDS(time, method, value, passesItself); }

Clip::Clip(float seconds) { SetLength(seconds); }

void Clip::SetLength(float seconds) {
    // Tested as being inside the range, so that NaN fails too.
    const bool isInRange = seconds >= ShortestLength && seconds <= LongestLength;
    if (!isInRange) Fail("a clip needs a length of {} to {} seconds", ShortestLength, LongestLength);
    length = seconds;
}

void Clip::AddEvent(ClipEvent event) {
    // With a length of 2, a time of 3 becomes 2; a negative one or NaN becomes 0.
    event.time = event.time > 0 ? std::min(event.time, length) : 0;
    const auto later = std::ranges::find_if(events, [&](const auto& other) { return other->time > event.time; });
    events.insert(later, std::make_shared<const ClipEvent>(std::move(event)));
}

void Clip::Read(const ContentFile& file) {
    const ContentNode root = file.Json();
    SetLength(root["length"].Get().ToFloat());
    root.AllowOnly({"length", "wrap", "events", "base", "smooth", "keys"});
    root["wrap"].Read(wrap);
    for (const ContentNode& entry : root["events"].Entries()) {
        if (ClipEvent event; entry.Read(event)) AddEvent(std::move(event));
    }
    motion = ResampleKeyPoses(root, length, wrap);
}

}  // namespace engine
