/*
 * Lends copies of templates and takes them back. A copy is listed in `loans` while it is out and
 * in `idle`, under its template, while it waits. `Spawn` moves it one way, making a new copy when
 * none waits; `Return` moves it back, called by the game or by `OnFrame` once the loan is due.
 * Switching a copy on or off runs game code that may use the pool again, so the order of list
 * changes and calls matters.
 */
#include "engine/scene/ObjectPool.hpp"

#include <algorithm>

#include "engine/core/Clock.hpp"
#include "engine/core/Log.hpp"
#include "engine/scene/Scenes.hpp"

namespace engine {
namespace {

Static<std::vector<Ref<ObjectPool>>> pools;

}  // namespace

void ObjectPool::Describe(ClassList<ObjectPool>& it) { FIELDS(poolName); }

Ref<ObjectPool> ObjectPool::Named(std::string_view name) {
    // The first match wins, so of two pools with one name the one created earlier is found.
    for (const Ref<ObjectPool> pool : *pools) {
        if (pool && (pool->poolName.empty() ? pool->Object().name : pool->poolName) == name) return pool;
    }
    Log::Warning("there is no pool named {}", name);
    return nullptr;
}

void ObjectPool::OnCreate() {
    // Pools do not sign off when they go. Their references then read none, and the next pool to be
    // created sweeps them out.
    std::erase(*pools, nullptr);
    pools->emplace_back(this);
}

void ObjectPool::OnFrame() {
    std::erase_if(loans, [](const Loan& loan) { return !loan.copy; });
    // The test for a live copy matters: `Return` leaves the loan of a destroyed copy in place, so
    // the loop below would find it for ever.
    const auto isDue = [](const Loan& loan) {
        return loan.copy && loan.dueTime && *loan.dueTime <= Clock::GameTime() + Clock::Tolerance;
    };
    // Searched anew each time: a copy's `OnDisable` may spawn or return others.
    for (auto due = std::ranges::find_if(loans, isDue); due != loans.end(); due = std::ranges::find_if(loans, isDue)) {
        Return(due->copy);
    }
}

Ref<SceneObject> ObjectPool::Spawn(Ref<Template> original, const Vec3& position, const Quat& rotation) {
    Ref<SceneObject> copy = TakeIdle(original);
    if (!copy) copy = Scenes::CopySwitchedOff(original, Object());
    copy->SetPosition(position);
    copy->SetRotation(rotation);
    // Lent before it is switched on, so that its `OnEnable` can already call `Return` or
    // `ReturnAfter`. The place is set by then too.
    loans.push_back({copy, original});
    copy->SetOn(true);
    return copy;
}

Ref<SceneObject> ObjectPool::TakeIdle(Ref<Template> original) {
    RecycledVector<Ref<SceneObject>>& waiting = idle[original];
    while (!waiting.empty()) {
        const Ref<SceneObject> copy = waiting.back();
        waiting.pop_back();
        if (copy && !copy->IsDying()) return copy;
    }
    return nullptr;
}

// The loan goes before the copy is switched off, so a second `Return` from its `OnDisable` finds
// nothing to do. The copy becomes idle last, so a `Spawn` from there cannot hand it out half
// returned.
void ObjectPool::Return(Ref<SceneObject> copy, Rest rest) {
    const auto loan = std::ranges::find(loans, copy, &Loan::copy);
    if (!copy || loan == loans.end()) return;
    const Ref<Template> original = loan->original;
    loans.erase(loan);

    if (rest == Rest::Off) copy->SetOn(false);
    // Its `OnDisable` may have destroyed it.
    if (!copy) return;
    // Its scale was fitted to its other parent; kept, it would grow or shrink from life to life.
    if (original && copy->Parent() != &Object()) copy->SetLocalScale(original->Root().LocalScale());
    copy->PutUnder(Object(), Keep::Local);
    idle[original].push_back(copy);
}

void ObjectPool::ReturnAfter(Ref<SceneObject> copy, float seconds) {
    const auto loan = std::ranges::find(loans, copy, &Loan::copy);
    if (loan == loans.end()) return;
    const double dueTime = Clock::GameTime() + seconds;
    // The earliest time wins: at time 10 a delay of 3 gives 13, and a delay of 5 asked for at 11
    // gives 16 and changes nothing.
    loan->dueTime = std::min(loan->dueTime.value_or(dueTime), dueTime);
}

void ObjectPool::ReturnAll() {
    // Walks a copy of the list, since `Return` erases from `loans`.
    for (const Ref<SceneObject> copy : Out()) Return(copy);
}

bool ObjectPool::IsOut(Ref<SceneObject> copy) const {
    return copy && std::ranges::find(loans, copy, &Loan::copy) != loans.end();
}

RecycledVector<Ref<SceneObject>> ObjectPool::Out() const {
    RecycledVector<Ref<SceneObject>> out;
    ForEachOut([&out](SceneObject& copy) { out.emplace_back(copy); });
    return out;
}

void ObjectPool::Prepare(Ref<Template> original, int count) {
    std::erase(idle[original], nullptr);
    // Signed on purpose: with 7 waiting and a count of 5, `missing` is -2 and nothing is made.
    for (auto missing = count - std::ssize(idle[original]); missing > 0; --missing) {
        const Ref<SceneObject> copy = Scenes::Copy(original, Object());
        if (copy) copy->SetOn(false);
        idle[original].push_back(copy);
    }
}

void ObjectPool::Clear() {
    RecycledVector<Ref<SceneObject>> copies = Out();
    for (const auto& [original, waiting] : idle) copies.insert(copies.end(), waiting.begin(), waiting.end());
    // Emptied before the copies go, so that later calls into the pool meet none of them.
    loans.clear();
    idle.clear();
    // The map's order differs from run to run; that of the last calls must not.
    std::erase(copies, nullptr);
    std::ranges::stable_sort(copies, {}, [](Ref<SceneObject> copy) { return copy->Index(); });
    for (const Ref<SceneObject> copy : copies) copy->Destroy();
}

}  // namespace engine
