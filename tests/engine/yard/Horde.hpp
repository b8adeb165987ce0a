#pragma once

#include <vector>

#include "engine/scene/ObjectPool.hpp"
#include "tests/engine/yard/Yard.hpp"

namespace yard {

class Walker;

/// Sends walkers from the pool on its object to a goal, and a new one for each that is done while the reserve lasts.
class Horde : public Component {
public:
    struct Tally {
        int limbsLost = 0, deaths = 0, arrivals = 0;

        bool operator==(const Tally&) const = default;
    };

    Ref<Template> figure;
    Ref<SceneObject> goal;
    int size = 20;     ///< how many are out at once, corpses included
    int reserve = 20;  ///< how many are still to be sent
    Tally tally;

    const std::vector<Ref<Walker>>& Walkers() const { return walkers; }

    static void Describe(ClassList<Horde>& it);

private:
    void OnStart() override { Get<ObjectPool>()->Prepare(figure, size); }
    void OnFrame() override;

    void SendOne();
    void TakeBack(Ref<Walker> walker);
    void CountLimb() { ++tally.limbsLost; }
    void CountDeath() { ++tally.deaths; }
    void CountArrival() { ++tally.arrivals; }

    std::vector<Ref<Walker>> walkers;
};

}  // namespace yard
