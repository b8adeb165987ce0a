#pragma once

namespace game {

enum class MiniEventWeek { None, Week1, Week2, Week3, Week4 };

/// Forms 1 and 2 are played with daily tickets, form 3 for gacha boxes, form 4 at the bull's-eye.
enum class MiniEventForm { Form1 = 1, Form2, Form3, Form4 };

enum class MiniEventGameplay { ShotTarget = 1, KillZombie, KillBalloon, ShotBullEye };

enum class MiniEventStatus { Incoming, Active, Finished };

/// The rules of one week of the crossbow event.
struct MiniEventInfo {
    MiniEventWeek week = MiniEventWeek::None;
    MiniEventForm form = MiniEventForm::Form1;
    MiniEventGameplay gameplay = MiniEventGameplay::ShotTarget;
    int ticketperday = 0;
    int maxtimebuy = 0;        ///< ticket purchases allowed in a day
    int price = 0;             ///< of one purchase, in gold
    int ticketonetimebuy = 0;  ///< tickets that it gives
};

}  // namespace game
