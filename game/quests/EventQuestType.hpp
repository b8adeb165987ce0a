#pragma once

namespace game {

/// What an event quest counts. Tables and saves hold the numbers.
enum class EventQuestType {
    HeadshotEventZombies,
    KillEventZombies,
    Complete2EventQuest,
    Destroy,
    GetGoldInCasino,
    Multikill,
    RemoveHat,
};

}  // namespace game
