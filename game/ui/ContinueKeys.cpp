#include "game/ui/ContinueKeys.hpp"

#include "engine/input/Input.hpp"
#include "engine/ui/TouchArea.hpp"

namespace game {

void ContinueKeys::OnFrame() {
    for (const Key key : {Key::Space, Key::Enter}) {
        if (!Input::WentDown(key) || !Get<TouchArea>()->CanBePressed() || !Input::Take(key)) continue;
        const Input::Concerning concerning(Object());
        return Tell(Object(), "OnClick");
    }
}

}  // namespace game
