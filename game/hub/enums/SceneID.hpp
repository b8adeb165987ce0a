#pragma once

namespace game {

/// The scenes, by their index in the content's scene list.
enum class SceneID {
    Map,  ///< the world map, and the boot scene as well
    Splash,
    Hospital,
    Bridge,
    Prison,
    Subway_Station,
    City_Corner,
    Slum,
    ARMap01,
    RailRoad,
    ChinaTown,
    ChinaTownView_2,
    Biolab,
    Harbour,
    End,  ///< the number of scenes
};

}  // namespace game
