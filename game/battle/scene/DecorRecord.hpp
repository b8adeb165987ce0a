#pragma once

#include <string>

#include "engine/core/Class.hpp"
#include "game/Game.hpp"

namespace game {

/// One decoration that an event puts into a battle scene.
struct DecorRecord {
    int decorID = 0;
    std::string decorName;  ///< its template, below "DataEvents/"
    int mapID = 0;          ///< a `SceneID`
    std::string mapName;
    float posX = 0, posY = 0, posZ = 0;  ///< local position

    void PrintDebug() const;

    static void Describe(ClassList<DecorRecord>& it);
};

}  // namespace game
