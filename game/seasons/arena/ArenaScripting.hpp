#pragma once

namespace game {

/// Gives scripts `do arena 10`, which downloads the arena and begins a fight there against so many made-up bots. The
/// values `fighterState`, `fighterHealth`, `fighterScore` and `fighterDeaths` are the player's; `arenaKills` are all.
void NameArenaForScripts();

}  // namespace game
