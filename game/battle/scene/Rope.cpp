#include "game/battle/scene/Rope.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/Joint.hpp"

namespace game {

void Rope::Describe(ClassList<Rope>& it) {
    FIELDS(d);
    METHODS(CreateJoint);
}

Ref<Body> Rope::Head() const {
    const Ref<SceneObject> head = Object().Child("Head");
    return head ? head->Get<Body>() : nullptr;
}

void Rope::CreateJoint() {
    const auto links = Object().Children();
    for (std::size_t index = 0; index < links.size(); ++index) {
        links[index]->SetLocalPosition({0, static_cast<float>(index) * d, 0});
        if (index > 0) links[index - 1]->Get<Joint>()->other = links[index]->Get<Body>();
    }
}

}  // namespace game
