#pragma once

namespace game {

/// Gives scripts `do arena 10`, which downloads the arena and begins a fight there against so many made-up bots. The
/// values `fighterState`, `fighterHealth`, `fighterScore`, `fighterKills` and `fighterDeaths` are the player's,
/// `nearestRival` is a place to aim at, and `arenaKills` counts those of everybody.
void NameArenaForScripts();

/// Begins that fight at once: the PvP bundle and the arena's scene must be there. Guns and gear that the player has not
/// chosen are the plainest.
void BeginMadeUpFight(int botCount);

}  // namespace game
