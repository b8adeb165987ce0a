#pragma once

#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace game {

class Combo;
class Gift;
class MainUIEvent;
class PlayerBehit;
class Rada;
class ShotPopup;
enum class ScreenId;

/// The screens that every battle has come and go with its scene, which runs on for a while behind the loading screen.
void ShowBattleScreens();
void RemoveBattleScreens();

/// Pauses the battle, and shows a screen in the HUD's place.
void PauseBattleFor(ScreenId screen);
/// Brings the HUD back, and goes on.
void ResumeBattle();

// The short way to each of them. All are there from the start of a battle's scene, and none outside a battle.
Ref<MainUIEvent> Hud();
Ref<ShotPopup> ShotPopups();
Ref<Combo> KillCombo();
Ref<PlayerBehit> HitMarks();
Ref<Rada> Radar();
Ref<Gift> Gifts();

}  // namespace game
