#pragma once

#include <array>
#include <string_view>

#include "engine/core/Date.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

class ItemDailyBonus;
struct DailyBonusConfig;

/// The board of a week's rewards, one for each server day on which the game is started.
///
/// The day is counted when the board opens, and its button pays. A reward that was shown and not taken, because the
/// game ended in between, is kept for the next start.
class DailyBonusGui : public Component {
public:
    static constexpr int MAXGIF = 7;  ///< days on the board

    /// Opens the board if a reward is due on that date, and else frees the popup queue.
    void ShowMe(Date serverDate);
    /// Its button then only closes it.
    void ShowViewOnly();
    void HideMe();

    void GiveGiftDailyReward();
    void BtnBackClick();

    /// Another profile has taken the place of the one that the kept reward belongs to.
    static void ForgetUnpaidDay();

    /// How analytics name the boost of this shop item.
    static std::string GetBoostItemsName(int itemId);

    static void Describe(ClassList<DailyBonusGui>& it);

private:
    /// Shows the week that holds this day of the streak.
    void InitItemDailyReward(int streakDay);
    void Open(bool isViewOnly);
    static void BeginRewardDay(int streakDay);
    /// Gives nothing without a row.
    static void GiveGift(Row<DailyBonusConfig> reward);

    std::array<Ref<ItemDailyBonus>, MAXGIF> listItemDaily;
    Ref<Label> lbBtnClam;
    Row<DailyBonusConfig> dailyBonusConfig;  ///< today's reward
    bool isGiveGift = false;                 ///< the button pays it
};

}  // namespace game
