/*
 * Gives each variable name a number that lasts as long as the program, and answers questions about
 * the variables that one zombie has set. The numbers are shared by all zombies, while the values
 * belong to each `AnimationVars`.
 */
#include "game/battle/zombies/animation/AnimationVars.hpp"

#include <algorithm>
#include <deque>
#include <string>

#include "engine/core/Error.hpp"

namespace game {
namespace {

/// Every variable name seen so far, at its number. Never emptied: constants hold these numbers.
std::deque<std::string>& VariableNames() {
    // Being local, the list is made at its first use, so global `AnimVariable` constants can
    // register before other globals exist. A deque keeps its elements in place as it grows, so
    // views from `Name` stay valid.
    static std::deque<std::string> names;
    return names;
}

}  // namespace

AnimVariable::AnimVariable(std::string_view name) {
    std::deque<std::string>& names = VariableNames();
    // For a new name the search ends at the list's size, which is the position the name is then
    // added at.
    index = static_cast<std::size_t>(std::ranges::find(names, name) - names.begin());
    if (index == names.size()) names.emplace_back(name);
}

std::string_view AnimVariable::Name() const { return VariableNames()[index]; }

bool AnimationVars::ContainsVariable(AnimVariable variable) const {
    return Find<bool>(variable).has_value() || Find<int>(variable).has_value() || Find<float>(variable).has_value();
}

// A variable set as two types counts twice.
int AnimationVars::count() const {
    const auto countSet = [](const auto& known) {
        return std::ranges::count_if(known, [](const auto& value) { return value.has_value(); });
    };
    return std::apply([&](const auto&... known) { return static_cast<int>((countSet(known) + ...)); }, values);
}

void AnimationVars::FailUnknown(AnimVariable variable) {
    engine::Fail("there is no animation variable \"{}\" of that type", variable.Name());
}

}  // namespace game
