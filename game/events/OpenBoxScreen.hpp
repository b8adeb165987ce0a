#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Handler.hpp"
#include "game/events/BoxOpening.hpp"
#include "game/events/EventReward.hpp"

namespace engine {
class Atlas;
class Label;
}  // namespace engine

namespace game {

class GunPicture;

/// Opens a box of the crossbow event before the player. It grants nothing.
class OpenBoxScreen : public BoxOpening {
public:
    /// `done` is for granting the rewards. It is called once: when the player has claimed the last one, or before that
    /// if the program pauses or ends or the screen goes away; the profile is saved after it. Without rewards there is
    /// no show.
    void StartOpenBox(std::vector<EventReward> rewards, Ref<Atlas> atlas, std::string_view closedSprite,
                      std::string_view openedSprite, Handler<> done);

    void ShakeDone() override;

    static void Describe(ClassList<OpenBoxScreen>& it);

private:
    int RewardCount() const override { return static_cast<int>(curRewards.size()); }
    void ShowItem() override;
    void EndShow() override;
    void CallDone();

    void OnDisable() override;
    void OnPause(bool paused) override;
    void OnQuit() override { CallDone(); }

    Ref<Sprite> rewardIcon;
    Ref<GunPicture> rewardGun;  ///< takes the icon's place for the pieces of a gun, which `rewardSubIcon` marks
    Ref<Sprite> rewardSubIcon;
    Ref<Label> rewardNumber;

    std::vector<EventReward> curRewards;
    Handler<> OpenDoneCallback;
};

class OpenBoxAnimEvent : public BoxMarks {
public:
    static void Describe(ClassList<OpenBoxAnimEvent>& it);

private:
    BoxOpening& Show() const override { return *openboxscreen; }

    Ref<OpenBoxScreen> openboxscreen;
};

}  // namespace game
