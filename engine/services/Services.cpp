/*
 * Holds the services and one queue of the answers they owe. `Later` stamps an answer with the
 * current frame, and `Answer` gives out from the front those stamped in earlier frames.
 */
#include "engine/services/Services.hpp"

#include <utility>

#include "engine/core/Clock.hpp"
#include "engine/core/Guard.hpp"

namespace engine {
namespace {

struct OwedAnswer {
    Ref<Service> service;
    std::int64_t askedInFrame;
    std::function<void()> give;
};

Static<std::vector<std::unique_ptr<Service>>> kept;
Static<std::vector<OwedAnswer>> owed;

}  // namespace

void Service::Later(std::function<void()> answer) { owed->push_back({this, Clock::FrameNumber(), std::move(answer)}); }

void Services::Answer() {
    // What a network reply asked for earlier in this very step waits too.
    while (!owed->empty() && owed->front().askedInFrame < Clock::FrameNumber()) {
        // Taken off the queue before it runs: it may call `Later` itself, and that push could move
        // the vector's entries.
        const OwedAnswer answer = std::move(owed->front());
        owed->erase(owed->begin());
        if (answer.service) Guarded(answer.service, "answer", answer.give);
    }
}

// A replaced service stays in this list too, so pointers to it remain valid while it still owes
// answers.
Service* Services::Keep(std::unique_ptr<Service> service) { return kept->emplace_back(std::move(service)).get(); }

}  // namespace engine
