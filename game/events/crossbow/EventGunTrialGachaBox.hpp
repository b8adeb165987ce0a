#pragma once

#include <cstdint>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/events/crossbow/GachaCounter.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

struct ConfigForm3GachaBoxRecord;

/// A gacha box of the crossbow event. Its button offers the cheapest way to open it that can be taken now.
class EventGunTrialGachaBox : public Component {
public:
    void SetUp(Row<ConfigForm3GachaBoxRecord> box);
    /// Works out anew what the button offers.
    void Refresh();

    bool HaveOpenType(MiniEventGachaOpenType type) const;
    /// A price is tested only when it is paid.
    bool CanOpenBoxByType(MiniEventGachaOpenType type) const;
    /// The openings by time that are stored up.
    int GetTotalFreeOpen() const;
    int GetRequiredZombies() const;

    void OpenBoxClick();

    static void Describe(ClassList<EventGunTrialGachaBox>& it);

private:
    void OnFrame() override;
    MiniEventGachaOpenType BestOffer() const;
    void UpdateBoxDes();
    void UpdateBtnOpenStatus();
    void TakeFreeOpening();
    void AskToPayGold();
    void PayGold();

    Row<ConfigForm3GachaBoxRecord> boxrecord;
    MiniEventGachaOpenType curopentype = MiniEventGachaOpenType::None;  ///< what the button offers
    int totalfree = 0;                                                  ///< as the button shows it
    SecondWatch second;

    Ref<Sprite> boxicon;
    Ref<SceneObject> btnOpen;
    Ref<Label> lbprice;
    Ref<Sprite> iconprice;
    Ref<Label> lbboxdes;
    Ref<Sprite> iconpiece;
    Ref<SceneObject> goTimer;
    Ref<Label> lbtimeremaining;
    Ref<SceneObject> goMission;
    Ref<Label> lbmission;
    Ref<Sprite> missionprogress;
    Ref<SceneObject> goOr;
};

}  // namespace game
