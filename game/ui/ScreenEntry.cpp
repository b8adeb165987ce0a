#include "game/ui/ScreenEntry.hpp"

namespace game {
namespace {

using enum ScreenEntry::State;
using enum ScreenEntry::Loss;
using Kind = ScreenStep::Kind;

constexpr ScreenStep Call(std::string_view method) { return {Kind::Call, method}; }
constexpr ScreenStep CallIfNarrow(std::string_view method) { return {Kind::CallIfNarrow, method}; }
constexpr ScreenStep SwitchOff{Kind::SwitchOff, {}};
constexpr ScreenStep LeaveUi{Kind::LeaveUi, {}};
constexpr ScreenStep ScaleToIphoneX{Kind::CallIfIphoneX, "AutoScaleIphoneX"};
constexpr ScreenStep ScaleTo34{Kind::CallIfOnlyNarrow, "AutoScale34"};

constexpr ScreenEntry Entries[] = {
#define SCREEN(property, Class, state, path, ...) \
    {ScreenId::property, #property, #Class, state, path, false, Never, {{__VA_ARGS__}}},
#define CONTROLLER(field, Class, state, name, losses) {ScreenId::field, #field, #Class, state, name, true, losses},
#include "game/ui/ScreenList.inc"
#undef SCREEN
#undef CONTROLLER
};

}  // namespace

std::span<const ScreenEntry> ScreenEntry::All() { return Entries; }

}  // namespace game
