#include "engine/core/Retire.hpp"

#include <vector>

#include "engine/core/Static.hpp"

namespace engine {
namespace {

using Owned = std::unique_ptr<void, void (*)(void*)>;

/// A destructor may retire more, so each thing leaves the list before it is freed.
struct Waiting {
    std::vector<Owned> things;

    void Release() {
        while (!things.empty()) {
            const Owned last = std::move(things.back());
            things.pop_back();
        }
    }
    ~Waiting() { Release(); }
};
Static<Waiting> waiting;

}  // namespace

void Retired::Add(void* thing, void (*release)(void*)) { waiting->things.emplace_back(thing, release); }

void Retired::Release() { waiting->Release(); }

}  // namespace engine
