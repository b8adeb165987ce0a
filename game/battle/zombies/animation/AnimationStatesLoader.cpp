/*
 * Turns the rows of a family's state table into `AnimationStateData` and groups their ids by type.
 * The type text of a row is split into a keyword, which picks the type, and numbers, which give a
 * move speed or the moments of blows. `LoadAllState` stores the states so that position and id
 * agree, and other loaders rely on this when they index `stateData` directly. The look-ups by type
 * read only the lists made during loading.
 */
#include "game/battle/zombies/animation/AnimationStatesLoader.hpp"

#include <set>
#include <utility>

#include "engine/core/At.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Text.hpp"
#include "game/battle/zombies/animation/StateData.hpp"

namespace game {
namespace {

using Keyword = std::pair<std::string_view, AnimationStateType>;

/// These count wherever they stand in a type text, the first before the others; only they can have numbers.
constexpr Keyword KeywordsWithNumbers[] = {
    {"Move", AnimationStateType::Move},
    {"Attack", AnimationStateType::Attack},
    {"Throw", AnimationStateType::Throw},
    {"PowHit", AnimationStateType::PowHit},
};

/// These must be the whole text.
constexpr Keyword PlainKeywords[] = {
    {"BeHit", AnimationStateType::BeHit},
    {"Dead", AnimationStateType::Dead},
    {"ChangeState", AnimationStateType::ChangeState},
    {"Idle", AnimationStateType::Idle},
    {"AppearClimbUp", AnimationStateType::AppearClimbUp},
    {"AppearCreepOut", AnimationStateType::AppearCreepOut},
    {"AppearFallDown", AnimationStateType::AppearFallDown},
    {"AppearJumpLeft", AnimationStateType::AppearJumpLeft},
    {"AppearJumpRight", AnimationStateType::AppearJumpRight},
    {"AppearJumpWindow1", AnimationStateType::AppearJumpWindow1},
    {"AppearJumpWindow2", AnimationStateType::AppearJumpWindow2},
    {"AppearJumpWindow3", AnimationStateType::AppearJumpWindow3},
    {"AppearJumpWindow4", AnimationStateType::AppearJumpWindow4},
    {"AppearJump", AnimationStateType::Jump},
    {"AppearAngry", AnimationStateType::Angry},
    {"AppearJumpTube", AnimationStateType::AppearJumpTube},
    {"AppearJumpContainer", AnimationStateType::AppearJumpContainer},
    {"AppearJumpRailing", AnimationStateType::AppearJumpRailing},
};

/// Where a blow lands when its row does not say.
constexpr float MiddleOfClip = 0.5f;

// "Attack|0.55" contains "Attack" and so is an `Attack`, while "AppearJumpLeft" has to match as a
// whole and is not taken for "AppearJump". A text that contains both "Move" and "Attack" is a
// `Move`, because the list order decides. An unknown text gives `None` without a log entry.
AnimationStateType StateTypeOf(std::string_view text) {
    for (const auto& [keyword, type] : KeywordsWithNumbers)
        if (Contains(text, keyword)) return type;
    for (const auto& [keyword, type] : PlainKeywords)
        if (text == keyword) return type;
    return AnimationStateType::None;
}

/// Zombies remember the name of their last state, also when its family has been dropped.
std::string_view KeptForGood(const std::string& name) {
    // A set never moves its elements when others are added, so the views handed out stay valid. A
    // name that is already there is not stored again; the view then points to the first copy.
    static std::set<std::string> names;
    return *names.insert(name).first;
}

// The first piece is the keyword and is passed over: "Attack|0.3|0.6" gives 0.3 and 0.6. A piece
// that is not a number is left out, and the rest move up.
std::vector<float> NumbersBehindKeyword(std::string_view text) {
    const std::vector<std::string> pieces = SplitNonEmpty(text, '|');
    std::vector<float> numbers;
    for (std::size_t index = 1; index < pieces.size(); ++index) {
        if (const std::optional<float> number = ParseReal(pieces[index])) numbers.push_back(*number);
    }
    return numbers;
}

AnimationStateData StateOf(const StateDataRecord& row) {
    using enum AnimationStateType;
    AnimationStateData state{.id = row.id,
                             .name = KeptForGood(row.name),
                             .animID = row.animID,
                             .type = StateTypeOf(row.type),
                             .eventInfos = NumbersBehindKeyword(row.type)};
    const bool hasNumber = !state.eventInfos.empty();
    // "Move|1.8" sets the speed to 1.8. Only the first number counts; when it is missing, 0 or
    // negative, the state keeps the default speed of 1 and is still loaded.
    if (state.type == Move && hasNumber && state.eventInfos.front() > 0) {
        state.speed = state.eventInfos.front();
    } else if (state.type == Move) {
        Log::Error("the move state \"{}\" needs a speed above 0", row.name);
    } else if (!hasNumber && (state.type == Attack || state.type == Throw || state.type == PowHit)) {
        Log::Error("the state \"{}\" does not say when its blow lands", row.name);
        // With an empty list `AddEventsAtFractions` would put no event on the clip, and the blow
        // would never be reported.
        state.eventInfos = {MiddleOfClip};
    }
    return state;
}

}  // namespace

// Asks for each id from 0 upwards instead of walking the rows, so the table may be in any order
// and `stateData[id]` still has that id. Three rows with the ids 0, 1 and 3 fail at id 2, and the
// states read before it are dropped too, since a gap would break this rule.
void AnimationStatesLoader::LoadAllState(const StateData& table) {
    *this = {};
    for (int id = 0; id < table.count(); ++id) {
        const Row<StateDataRecord> row = table.GetConfigGunByID(id);
        if (!row) {
            Log::Error("an animation table has {} states, but none with the id {}", table.count(), id);
            *this = {};
            return;
        }
        stateData.push_back(StateOf(*row));
        // Ids are added in rising order, so the front of each list is the lowest id, which
        // `GetStateType` returns. The array is sized by `Idle`, which must stay the last type.
        At(idsByType, NumberOf(stateData.back().type)).push_back(id);
    }
}

std::span<const int> AnimationStatesLoader::GetListStateType(AnimationStateType type) const {
    // `None` has a list as well, filled with the states of unknown type, but it is not given out.
    // The check relies on `None` being the first type and `Idle` the last.
    if (type <= AnimationStateType::None || type > AnimationStateType::Idle) return {};
    return At(idsByType, NumberOf(type));
}

int AnimationStatesLoader::GetStateType(AnimationStateType type) const {
    if (type == AnimationStateType::Dead || type == AnimationStateType::ChangeState) return -1;
    const std::span<const int> ids = GetListStateType(type);
    return ids.empty() ? -1 : ids.front();
}

}  // namespace game
