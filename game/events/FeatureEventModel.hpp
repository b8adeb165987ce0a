#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/scene/Scenes.hpp"
#include "game/Game.hpp"

namespace game {

/// Features that are announced for a time, with their missions. Nothing fills or reads them.
class FeatureEventModel : public Component {
public:
    struct Mission {
        std::string event_id, icon, desc;
        int battle_info_id = 0;
        int weapon_used = 0;
        std::int64_t time_start = 0, time_end = 0;
    };
    struct Event {
        std::string id, icon, desc;
        int mission_count = 0;
        std::int64_t time_start = 0, time_end = 0;
        std::vector<Mission> missions;
    };

    static inline Static<Ref<FeatureEventModel>> instance;

    OrderedMap<std::string, Event> events;  ///< by their ids
    std::vector<Mission> missions;

    static void Describe(ClassList<FeatureEventModel>&) {}

private:
    void OnCreate() override {
        *instance = this;
        Scenes::Keep(Object());
    }
};

}  // namespace game
