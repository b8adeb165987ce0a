#include "game/battle/hud/SEF_PlayerBehit_01.hpp"

#include <utility>

#include "engine/core/ClassList.hpp"
#include "engine/drawing/Particles.hpp"

namespace game {

void SEF_PlayerBehit_01::Describe(ClassList<SEF_PlayerBehit_01>& it) {
    FIELDS(MainPar, ParType, ParSize, pos1, pos2, pos3, pos4, rot1, rot2, rot3, rot4, testPar);
}

void SEF_PlayerBehit_01::Play(int typePar) {
    ParType = typePar;
    Play();
}

void SEF_PlayerBehit_01::Play() {
    const std::pair<Vec3, float> poses[] = {{pos1, rot1}, {pos2, rot2}, {pos3, rot3}, {pos4, rot4}};
    if (ParType >= 0 && ParType < std::ssize(poses)) {
        MainPar->Object().SetLocalPosition(poses[ParType].first);
        MainPar->rotation = poses[ParType].second;
    }
    MainPar->size = ParSize;
    MainPar->Play();
}

void SEF_PlayerBehit_01::OnFrame() {
    if (std::exchange(testPar, false)) Play();
}

}  // namespace game
