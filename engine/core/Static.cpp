/*
 * Chains the values made so far, youngest first, so that a reset can destroy them in that order.
 */
#include "engine/core/Static.hpp"

namespace engine {
namespace {

constinit Statics* youngest = nullptr;

}  // namespace

void Statics::Clear() {
    while (Statics* entry = youngest) {
        // Unlinked first, as a destructor may enlist further values, which the loop then clears
        // too.
        youngest = entry->older;
        entry->destroyValue(*entry);
    }
}

void Statics::Enlist(void (*destroy)(Statics&)) {
    destroyValue = destroy;
    older = youngest;
    youngest = this;
}

}  // namespace engine
