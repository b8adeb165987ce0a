#pragma once

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GunPicture;
struct DailyBonusConfig;

/// A day on the daily bonus board: an item with its amount, or a gun with its name. The large cell that repeats
/// today's reward is one too.
class ItemDailyBonus : public Component {
public:
    /// `isTaken` holds up to and including today, but today has its frame in place of the mark. Without a row the cell
    /// is hidden.
    void _Init(Row<DailyBonusConfig> reward, bool isTaken, bool isToday);

    static void Describe(ClassList<ItemDailyBonus>& it);

private:
    void ShowReward(Row<DailyBonusConfig> reward, float iconScale);
    void SetIconGunData();
    /// Hands the reward to the large cell.
    void SetInfoItem();

    Ref<SceneObject> errorNetwork;  ///< shows while a gun's model is missing
    Ref<SceneObject> gunObj;
    Ref<GunPicture> gunImage;
    Ref<Sprite> icon;
    Ref<Label> day, num;
    Ref<SceneObject> goGot;               ///< today's frame
    Ref<SceneObject> iconGot, iconGotBg;  ///< the mark of a day that is taken
    Ref<ItemDailyBonus> infoItem;         ///< the large cell; none in that cell itself
    Row<DailyBonusConfig> config;
};

}  // namespace game
