#pragma once

namespace game {

/// A family: the clips, states and transitions that one kind of body uses.
enum class AnimGlobalState {
    Walk,
    Crawl,
    BringShield,
    Fly,  ///< has no tables
    CrawlCeiling,
    Boss,
    Dog,
    Desmodus,
    Boomer,
    Troll,
    Toad,
    Butcher,
    Scientist,
    Chief,
    Queen,
    Singer,  ///< has no tables
    Sailor,  ///< has no tables
};

}  // namespace game
