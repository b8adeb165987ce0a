#pragma once

#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// Offers more of a battle's cash for a video, until its countdown has run out. It stands over the result screen, which
/// shows the video and pays.
class ExtraRewardUI : public Component {
public:
    Ref<Label> CashReward, TimeLeft, NPCText;
    Handler<> CloseResult;  ///< the way out of the result screen; no control of this panel takes it
    Handler<> ViewVideo;
    float time = 0;  ///< seconds left

    /// `cash` is what the battle paid, and `multiphy` what the video makes of it.
    void Show(int cash, float multiphy, int timeLeft, std::string_view npcText, Handler<> closeResult,
              Handler<> viewVideo);
    void Hide() { Object().SetOn(false); }
    void Init() {}

    static void Describe(ClassList<ExtraRewardUI>& it);

private:
    void OnFrame() override;
    void ShowTime(int seconds);
    void WatchAds_OnClick();
    void Close_OnClick() { Hide(); }
};

}  // namespace game
