#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "game/events/BoxOpening.hpp"
#include "game/events/EventTimeLine.hpp"
#include "game/events/LazyEventReward.hpp"

namespace engine {
class Label;
}

namespace game {

/// What the screen shows of one kind of crate.
struct CrateView {
    Ref<Sprite> panel, picture;
    Ref<Label> name, price, hint;
    Ref<Sprite> tokenIcon;

    // How far the player is in the run of openings that ends with a big win.
    Ref<Sprite> progress;  ///< a bar
    Ref<Label> lbprogress;
    int runLength = 0;       ///< 0 without big wins
    bool willReset = false;  ///< the run is complete, and the bar is to drain

    /// The share of the bar that one opening fills.
    float Step() const { return runLength > 0 ? 1 / static_cast<float>(runLength) : 0; }

    // After so many openings in all: how many belong to the present run, and what the bar shows.
    int CountAfter(int opened) const;
    float ShareAfter(int opened) const { return static_cast<float>(CountAfter(opened)) * Step(); }
    void ShowProgress(int opened);
    void ShowCount(int count);

    static void Describe(ClassList<CrateView>& it);
};

/// The screen of a live event with crates, which it sells for tokens and opens before the player. What was rolled is
/// the player's, and saved, before the crate stirs.
class HalloweenEvent : public BoxOpening {
public:
    enum class State { ExChange, Reiceve };

    static constexpr std::string_view SILVER_BOX_CLOSED_SPRITE_NAME = "halloween_silver_trunk";
    static constexpr std::string_view SILVER_BOX_OPENED_SPRITE_NAME = "halloween_silver_trunk_opened";
    static constexpr std::string_view GOLDEN_BOX_CLOSED_SPRITE_NAME = "halloween_gold_trunk";
    static constexpr std::string_view GOLDEN_BOX_OPENED_SPRITE_NAME = "halloween_gold_trunk_opened";

    // Places in `rewardItems`.
    static constexpr int FARM_SKIN_REWARD_INDEX = 7, PAY_SKIN_REWARD_INDEX = 8;

    State state = State::ExChange;  ///< `Reiceve` while a crate is being opened
    std::vector<LazyEventReward> curRewards;

    void Init();
    void AutoScale34() {}  ///< its parts are anchored
    void ShowEvent();
    /// As long as a crate is being opened or a bar drains, this and the other buttons do nothing.
    void Hide();

    void BuySilverBox() { Buy(LazyEventCrate::CHEAP); }
    void BuyGoldenBox() { Buy(LazyEventCrate::EPIC); }
    void ShowInfo();
    void HideInfo() { goInfo->SetOn(false); }
    void GotoHalloweenQuest();

    /// Whether a bar is moving or a bought crate is still closed.
    bool IsPlayEffect() const;

    /// The event's own picture of that name, if it brings one.
    static void ShowSprite(Sprite& sprite, std::string_view name);

    void ShakeDone() override;

    static void Describe(ClassList<HalloweenEvent>& it);

private:
    void OnFrame() override;
    void OnDisable() override;

    CrateView& ViewOf(LazyEventCrate crate) { return crate == LazyEventCrate::CHEAP ? silver : golden; }
    bool IsIdle() const { return state == State::ExChange && !IsPlayEffect(); }
    /// How many the player has opened in this event.
    static int& OpeningsOf(LazyEventCrate crate);
    void UpdatePumpkin();
    void ShowCrate(LazyEventCrate crate);
    void UpdateInfo();

    // HalloweenEvent_Crates.cpp
    void Buy(LazyEventCrate crate);
    void RandomRewardAppear();
    void GiveHalloweenGift() const;
    void UpdateOpenBoxProgress();
    void UpdateResetBox();
    void ShowHalloweenBoxReward();

    int RewardCount() const override { return static_cast<int>(curRewards.size()); }
    void ShowItem() override;
    float SecondsBetweenFireworks() const override;
    void EndShow() override;

    Ref<SceneObject> goInfo, goGetReward;
    Ref<Label> lbEventItem;  ///< the player's tokens
    Ref<Label> lbEventTime, lbEventName, lbEventNameInfo, lbInfo;
    Ref<Sprite> eventItemIcon;
    CrateView silver, golden;
    /// One for each kind of reward from cash to aid kits, then the event's two skins.
    std::vector<Ref<SceneObject>> rewardItems;

    EventTimeLine timeLine;
    std::optional<LazyEventCrate> opening;  ///< from the purchase until the crate has burst open
    float curProgress = 0;                  ///< by how much its bar has grown
    bool willShowOpenBox = false;           ///< in the next frame
};

class HalloweenBox : public BoxMarks {
public:
    static void Describe(ClassList<HalloweenBox>& it);

private:
    BoxOpening& Show() const override { return *halloweenEvent; }

    Ref<HalloweenEvent> halloweenEvent;
};

}  // namespace game
