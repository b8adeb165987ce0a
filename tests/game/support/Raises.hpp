#pragma once

#include "engine/core/Event.hpp"
#include "game/Game.hpp"

namespace game {

/// Counts how often an event is raised.
class Raises : public Tracked {
public:
    explicit Raises(Event<>& event) { event.Add(this, &Raises::Count); }
    int count = 0;

private:
    void Count() { ++count; }
};

}  // namespace game
