#pragma once

#include <cstdint>
#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// One main quest.
struct QuestRecord {
    int questId = 0;
    std::uint16_t descId = 0;        ///< text id of a pattern that takes the objective and the object's name
    std::uint8_t questType = 0;      ///< a `QuestType`
    int _counter = 0;                ///< the objective of the first round; read `counter`
    std::int16_t idObject = 0;       ///< the gun, zombie or such that it is about; -1 = any
    std::uint16_t idObjectName = 0;  ///< text id
    std::uint8_t skull = 0;          ///< what it is worth
    int loop = 0;                    ///< added to the objective at each repetition; 0 = it is given once
    int battleSkip = 0;              ///< battles before skipping it is offered
    std::uint16_t costSkip = 0;      ///< gold
    std::uint8_t idBoost = 0;        ///< the boost that it rewards; 0 = none
    std::string iconBoost;
    std::uint16_t numBoost = 0;

    /// The objective after the repetitions that the profile counts.
    int counter() const;

    static void Describe(ClassList<QuestRecord>& it);
};

}  // namespace game
