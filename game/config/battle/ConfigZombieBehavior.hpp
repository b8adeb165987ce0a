#pragma once

#include <string>

#include "game/framework/KConfigDataTable.hpp"

namespace game {

struct ConfigZombieBehaviorRecord {
    int Id = 0;
    int Behavior = 0;                   ///< a `ZombieBehavior`
    std::string Target;                 ///< "Player", "NPC", a victim's name, or names of target points joined by "|"
    float Param = 0;                    ///< of a move, above 0: its speed
    int EndAction = 0;                  ///< an `EndAction`: what follows when no step is left
    std::string ChangeBehaviorTrigger;  ///< what ends the step: ids in `ConfigBehaviorTrigger`, joined by ";"

    static void Describe(ClassList<ConfigZombieBehaviorRecord>& it);
};

/// The steps of the zombies that follow a plan.
class ConfigZombieBehavior : public KConfigDataTable<ConfigZombieBehaviorRecord> {
public:
    ConfigZombieBehavior();

    Row<ConfigZombieBehaviorRecord> GetRecordById(int id) const;

private:
    void OnDataLoaded() override;
};

}  // namespace game
