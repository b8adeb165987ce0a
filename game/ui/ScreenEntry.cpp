#include "game/ui/ScreenEntry.hpp"

#include "engine/core/Error.hpp"
#include "game/ui/ManualScale.hpp"

namespace game {
namespace {

using enum ScreenEntry::Loss;
using Kind = ScreenStep::Kind;

constexpr ScreenStep Call(std::string_view method) { return {Kind::Call, method}; }
constexpr ScreenStep CallIfNarrow(std::string_view method) { return {Kind::CallIfNarrow, method}; }
constexpr ScreenStep SwitchOff{Kind::SwitchOff, {}};
constexpr ScreenStep LeaveUi{Kind::LeaveUi, {}};
constexpr ScreenStep ScaleToIphoneX{Kind::CallIfIphoneX, "AutoScaleIphoneX"};
constexpr ScreenStep ScaleTo34{Kind::CallIfOnlyNarrow, "AutoScale34"};

constexpr ScreenEntry Entries[] = {
#define SCREEN(property, Class, path, ...) {ScreenId::property, #property, #Class, path, false, Never, {{__VA_ARGS__}}},
#define CONTROLLER(field, Class, name, losses) {ScreenId::field, #field, #Class, name, true, losses},
#include "game/ui/ScreenList.inc"
#undef SCREEN
#undef CONTROLLER
};

}  // namespace

void CallListed(Component& screen, std::string_view name, const Values& params) {
    const Method* method = screen.GetClass().Method(name);
    if (!method) Fail("{} lists no method {}", screen.GetClass().Name(), name);
    method->call(screen, params);
}

void ScreenStep::Take(Component& screen, const ManualScale& layout) const {
    const auto callIf = [&](bool applies) {
        if (applies) CallListed(screen, method, {});
    };
    switch (kind) {
    case Kind::None:
    case Kind::LeaveUi: return;
    case Kind::SwitchOff: return screen.Object().SetOn(false);
    case Kind::Call: return callIf(true);
    case Kind::CallIfNarrow: return callIf(layout.isScale);
    case Kind::CallIfIphoneX: return callIf(layout.isIphoneX);
    case Kind::CallIfOnlyNarrow: return callIf(layout.isScale && !layout.isIphoneX);
    }
}

std::span<const ScreenEntry> ScreenEntry::All() { return Entries; }

}  // namespace game
