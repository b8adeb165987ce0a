#pragma once

#include <cstdint>

#include "engine/core/OrderedMap.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/hub/GunHeat.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class MyProgressBar;

/// Shows how hot a gun is, and offers its repair.
class OverHeatUIControl : public Component {
public:
    // Each may be none.
    Ref<Sprite> progressOH;         ///< grows as the gun cools
    Ref<Sprite> progressOHEff;      ///< its glow
    Ref<MyProgressBar> myProgress;  ///< the bar in a battle, in place of those two
    Ref<Label> timeLB;
    Ref<Label> priceCD;
    Ref<SceneObject> goCD;  ///< the repair's button and price; seen only while damage is lost
    Ref<Sprite> backBtnCoolDown;
    Ref<Sprite> picSprite;
    Ref<Label> nameItem;
    Ref<Label> lbPercentDecr;

    int idGunOH = 0;
    int coolDownPrice = 0;  ///< in cash

    void SetData(int gunId);
    void ForceRefreshView() { SetData(idGunOH); }
    void OnCoolDownGunClick();

    /// Notes the heat of the equipped guns, which then holds for the whole battle.
    void GetDataIngame();
    /// The share of its damage that a gun keeps at that heat.
    float GetPercentDamageIngame(int gunId) const;
    void RefreshInGame(int gunId);

    static void Describe(ClassList<OverHeatUIControl>& it);

private:
    void OnCreate() override;
    void OnEnable() override;
    void OnPause(bool paused) override;
    void OnFrame() override;

    void ShowGun();
    void RefreshView();
    void ShowBar(float share);
    void ShowDamageLoss(int percentLeft);
    void Repair();
    float HeatInBattle(int gunId) const;

    GunHeat heat;                      ///< counted down once a second
    std::int64_t lastTimeRemain = -1;  ///< the seconds on show
    float timePast = 0;                ///< of the present second
    bool isUpdateUI = false;
    OrderedMap<int, float> dicPercentProgress;  ///< by gun: its heat at the battle's start
};

}  // namespace game
