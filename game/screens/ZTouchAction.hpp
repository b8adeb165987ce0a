#pragma once

#include <string_view>

#include "engine/core/Handler.hpp"
#include "game/framework/SingletonMono.hpp"

namespace engine {
class Label;
}

namespace game {

/// A hint that runs one action when it is tapped. It stands in the screen shell.
class ZTouchAction : public SingletonMono<ZTouchAction> {
public:
    static constexpr bool IsMadeOnDemand = false;
    static constexpr Vec3 showPos{0, 0, -800};
    static constexpr Vec3 hidePos{0, 1000, -800};

    Ref<Label> txt;
    Handler<> action;  ///< without one, a tap leaves the hint as it is

    void Show(std::string_view text, Handler<> onTap);
    void Hide();
    void OnTouch();

    static void Describe(ClassList<ZTouchAction>& it);

private:
    void OnStart() override;
};

}  // namespace game
