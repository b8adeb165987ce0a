#include "game/battle/scene/MyProgressBar.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Numbers.hpp"

namespace game {

void MyProgressBar::Describe(ClassList<MyProgressBar>& it) { FIELDS(back, fore, thumb); }

void MyProgressBar::SetValue(float share) {
    Value = Clamp01(share);
    fore->SetLocalScale({Value, 1, 1});
    if (thumb) thumb->SetLocalPosition({Value, 0, 0});
}

}  // namespace game
