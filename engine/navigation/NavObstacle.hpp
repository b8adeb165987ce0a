#pragma once

#include "engine/scene/Component.hpp"

namespace engine {

class Crowd;

/// Something that agents of every priority walk round. Changes count from the next navigation update on.
///
/// A box whose object is active when the mesh is built is a *gate*: a door, a fence, a parked car. Its ground is closed
/// while the obstacle is on and has not moved away, and ways are searched round it. Any other obstacle is only dodged,
/// as an agent that stands still would be. While a `NavAgent` on the same object is on, the obstacle does not count.
class NavObstacle : public Component {
public:
    enum class Form { Round, Box };

    Form form = Form::Round;
    Vec3 centre;          ///< in its object's space: the middle of a box, the foot of a round one
    float radius = 0.5f;  ///< of a round one, in world units
    float height = 2;     ///< likewise
    Vec3 size{1};         ///< of a box, in its object's space
    int area = 0;         ///< of a gate's ground, 0 to 15
    bool opens = true;    ///< of a gate: an agent that has no open way may go up to it, to break it or to wait

    static void Describe(ClassList<NavObstacle>& it);

    // For the engine.

    /// Whether it is in the way now.
    bool Blocks() const;
    /// Puts all that block and are not a closed gate into a crowd, for its next step.
    static void PutAllInto(Crowd& crowd);

private:
    void OnEnable() override;
    void OnDisable() override;

    void PutInto(Crowd& crowd) const;
};

}  // namespace engine
