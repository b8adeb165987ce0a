#include "game/battle/zombies/obstacles/ObjTrainDoor.hpp"

namespace game {

void ObjTrainDoor::Describe(ClassList<ObjTrainDoor>& it) {
    FIELDS(TweenDoor1, TweenDoor2);
    METHODS(Open);
}

void ObjTrainDoor::Open() {
    TweenDoor1->Play();
    TweenDoor2->Play();
    Object().SetOn(false);
}

}  // namespace game
