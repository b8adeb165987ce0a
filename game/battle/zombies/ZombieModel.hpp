#pragma once

namespace game {

/// The kinds of zombie; `Count` is their number.
enum class ZombieModel {
    None,
    Homeless,
    FatDaddy,
    FatMommy,
    Thief,
    Plumber,
    CrawlCeiling,
    FlyHead,
    Nurse,
    Rocky,
    Devil,
    HomelessJump,
    HomelessFastAppear,
    Dog,
    Machinist,
    Desmodus,
    Venom,
    Policeman,
    Boomer,
    Troll,
    Toad,
    Butcher,
    Scientist,
    Chief,
    Queen,
    GiantSnake,
    Singer,
    Sailor,
    Count,
};

}  // namespace game
