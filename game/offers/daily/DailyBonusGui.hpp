#pragma once

#include <array>
#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}  // namespace engine

namespace game {

class ItemDailyBonus;

/// The board of a week's rewards, one for each day on which the player comes. Its button pays what is due.
class DailyBonusGui : public Component {
public:
    static constexpr int MAXGIF = 7;  ///< days on the board

    /// Opens the board if a reward is due, and else frees the popup queue.
    void ShowMe();
    /// Its button then only closes it.
    void ShowViewOnly();
    void HideMe();

    void GiveGiftDailyReward();
    void BtnBackClick();

    /// How analytics name the boost of this shop item.
    static std::string GetBoostItemsName(int itemId);

    static void Describe(ClassList<DailyBonusGui>& it);

private:
    /// Shows the week that holds this day of the streak.
    void InitItemDailyReward(int streakDay);
    void Open(bool isViewOnly);

    std::array<Ref<ItemDailyBonus>, MAXGIF> listItemDaily;
    Ref<Label> lbBtnClam;
    bool isGiveGift = false;  ///< the button pays
};

}  // namespace game
