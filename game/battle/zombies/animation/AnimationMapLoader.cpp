/*
 * Builds the clip list of one family from its table, then puts the events on those clips through
 * which a playing animation reports back. `LoadAllAnimationInFile` fills `animData` with copies of
 * the clips, and `AddClipEvents` then goes through the loaded states type by type and finds each
 * state's clip by its `animID`. The list must therefore be loaded before the events are added, and
 * loading it again drops the events with the old clips.
 */
#include "game/battle/zombies/animation/AnimationMapLoader.hpp"

#include "engine/assets/Resources.hpp"
#include "engine/core/At.hpp"
#include "game/battle/zombies/animation/AnimConst.hpp"
#include "game/battle/zombies/animation/AnimationStatesLoader.hpp"
#include "game/config/values/AnimationData.hpp"

namespace game {
namespace {

/// After this share of a flinch the next hit may start another.
constexpr float FlinchUnlockShare = 0.2f;
// Seconds before the end of a clip at which its change of state is reported: a clip of 1.5 s
// reports at 1.3 s.
constexpr float ChangeStateLeadSeconds = 0.2f;

// The match is exact, capitals included; any other text, an empty one too, gives `Default`.
WrapMode WrapModeOf(std::string_view text) {
    if (text == "Loop") return WrapMode::Loop;
    return text == "Once" ? WrapMode::Once : WrapMode::Default;
}

void AddEvent(AnimationMapData& row, float time, const char* method, Value value = {}) {
    row.clip->AddEvent({.time = time, .method = method, .value = std::move(value)});
    ++row.eventCount;
}

// The numbers are shares of the clip's length: 0.3 and 0.6 on a clip of 2 s give events at 0.6 s
// and 1.2 s. A clip that already has as many events as the state has numbers is left alone, which
// keeps a second call from doubling the blows.
void AddEventsAtFractions(AnimationMapData& row, const AnimationStateData& state, const char* method) {
    if (row.eventCount >= std::ssize(state.eventInfos)) return;
    for (const float fraction : state.eventInfos) AddEvent(row, row.clip->Length() * fraction, method);
}

void AddEventsOf(const AnimationStateData& state, AnimationMapData& row) {
    using enum AnimationStateType;
    if (state.type == Attack) return AddEventsAtFractions(row, state, "AttackDone");
    if (state.type == Throw) return AddEventsAtFractions(row, state, "ThrowDone");
    if (state.type == PowHit) return AddEventsAtFractions(row, state, "PowHitDone");
    // The types below put a single event on a clip, and only on one that has none yet.
    if (row.eventCount > 0) return;

    const float length = row.clip->Length();
    if (state.type == BeHit) AddEvent(row, length * FlinchUnlockShare, "UnlockBeHit");
    // This event comes at the very start and carries the clip's length, so its receiver knows from
    // the first moment how long the clip lasts.
    if (state.type == Dead) AddEvent(row, 0, "DeadDone", length);
    if (state.type == ChangeState) AddEvent(row, length - ChangeStateLeadSeconds, "ChangeStateDone", length);
}

}  // namespace

Held<Clip> AnimationMapLoader::LoadAnim(std::string_view path) {
    // The loader renames the clip, sets its wrap mode and adds events, so it works on a copy;
    // otherwise these changes would reach everyone who uses the same resource.
    const Ref<Clip> original = Resources::Get<Clip>(path);
    return original ? original->Copy() : nullptr;
}

void AnimationMapLoader::LoadAllAnimationInFile(const AnimationData& table) {
    animData.clear();
    for (const Row<AnimationDataRecord> row : table) {
        Held<Clip> clip = LoadAnim(std::string(AnimConst::ClipFolder) + row->fileName);
        if (!clip) {
            // The state must still end and its blow must still land, or the zombie would stand for ever.
            Log::Error("the clip \"{}\" is missing: {}", row->name, row->fileName);
            clip = Held<Clip>::Make();
        }
        clip->name = row->name;
        clip->wrap = WrapModeOf(row->wrapMode);
        // Clips are found by position, not by the stored `id`, so each row must add exactly one
        // entry, in table order. Skipping a row would shift the `animID` of all clips behind it.
        animData.push_back(
            {.id = row->id, .name = row->name, .clip = clip, .wrapMode = clip->wrap, .layer = row->layer});
    }
}

void AnimationMapLoader::AddClipEvents(const AnimationStatesLoader& states) {
    using enum AnimationStateType;
    // Where two states share a clip, the first in this order decides its events.
    for (const AnimationStateType type : {Attack, Throw, PowHit, BeHit, Dead, ChangeState}) {
        for (const int stateID : states.GetListStateType(type)) {
            const AnimationStateData& state = At(states.stateData, stateID);
            if (Has(state.animID)) AddEventsOf(state, At(animData, state.animID));
        }
    }
}

}  // namespace game
