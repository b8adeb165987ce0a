#include "game/battle/scene/PointStandOnScene.hpp"

#include <algorithm>

#include "engine/core/ClassList.hpp"
#include "game/battle/player/PlayerController.hpp"

namespace game {

void PointStandOnScene::Describe(ClassList<PointStandOnScene>& it) {
    FIELDS(arrPointStand, maxLine, maxColum, defaultLine, defaultColum);
}

Vec3 PointStandOnScene::GetPosStandByIndex(int line, int colum) const {
    const int cell = std::clamp(line, 0, maxLine - 1) * maxColum + std::clamp(colum, 0, maxColum - 1);
    return arrPointStand.at(static_cast<std::size_t>(cell))->Position();
}

void PointStandOnScene::Replay() { Player().SetDefaultStandPos(defaultLine, defaultColum); }

}  // namespace game
