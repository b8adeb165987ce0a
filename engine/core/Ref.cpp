/*
 * Runs the slot table behind references: making a `Tracked` takes a slot, and `Expire` raises its
 * generation so that older references stop matching. Freed slots are chained from `firstFree` and
 * used before new ones.
 */
#include "engine/core/Ref.hpp"

#include <cstdlib>
#include <memory>

#include <cxxabi.h>

#include "engine/core/Error.hpp"

namespace engine {
namespace {

constinit std::uint32_t slotsUsed = 1;
// 0 means none, as slot 0 is never let.
constinit std::uint32_t firstFree = 0;

}  // namespace

constinit AnyRef::Slot AnyRef::slots[SlotCount] = {};

void AnyRef::FailEmpty(std::string_view typeName) const {
    for (std::uint32_t index = 1; index < slotsUsed; ++index) {
        const Tracked* holder = slots[index].tenant;
        const std::string_view field = holder ? holder->FieldAt(this) : "";
        if (!field.empty()) Fail("empty reference to {}, field {}", typeName, field);
    }
    Fail("empty reference to {}", typeName);
}

Tracked::Tracked() {
    if (firstFree == 0 && slotsUsed == AnyRef::SlotCount) Fail("more than {} things at once", AnyRef::SlotCount);
    self.slot = firstFree != 0 ? firstFree : slotsUsed++;
    AnyRef::Slot& home = AnyRef::slots[self.slot];
    // A slot never used before has 0 here, which leaves the chain empty.
    firstFree = home.nextFree;
    home.tenant = this;
    self.generation = home.generation;
}

void Tracked::Expire() {
    // After an early `Expire` the destructor must not chain the slot twice.
    if (!self) return;
    AnyRef::slots[self.slot] = {nullptr, self.generation + 1, firstFree};
    firstFree = self.slot;
}

std::string Tracked::LogName() const {
    const std::unique_ptr<char, void (*)(void*)> name(
        abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, nullptr), std::free);
    return name ? name.get() : typeid(*this).name();
}

}  // namespace engine
