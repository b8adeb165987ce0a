#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/offers/luck/SpinItem.hpp"

namespace engine {
class Button;
class Grid;
class Label;
class Slider;
class Tween;
}  // namespace engine

namespace game {

class ControlTimingGiftItem;

/// The widgets of one reel.
struct ReelView {
    Ref<Grid> itemsPos;  ///< the strip; at rest its second cell is on the win line
    Ref<Button> btnFreeSpin, btnGoldSpin, btnVideoSpin;
    Ref<Label> labelFreeSpin, cost, labelVideoSpin;
    Ref<SceneObject> sprLight;  ///< lights up behind what was won

    std::vector<Ref<ControlTimingGiftItem>> giftItems;  ///< the rows' cells, then the first three again
    int shownFreeSpins = -1;

    static void Describe(ClassList<ReelView>& it);
};

/// The lucky spin: three reels, each spun for free, for gold or for a video. A reel gives its prize when it stops, or
/// at once when the game is paused or quit, or the screen goes away.
class ControlTimingGift : public Component {
public:
    std::vector<ReelView> reels;
    Curve curveStart, curveDown, curveEnd;
    std::vector<Ref<Slider>> processBar;  ///< they jitter while a reel turns
    Ref<SceneObject> NextFree_Timer;
    Ref<Label> nextFreeTime;

    std::vector<SpinItem> curPinItem;
    bool isRunVideoSpin = false;  ///< a video is playing for a spin, or that spin runs

    void Init();
    void ShowTimingGift();
    void HideTimingGift();
    bool isSpinning() const;
    void ResetSpinPosition();

    // The buttons of a reel, which do nothing while it turns.
    void SetFreeSpin(int reel);
    void SetGoldSpin(int reel);
    void ClickSpinVideo(int reel);

    /// For the adverts: the video was watched to its end.
    void SetVideoSpin();
    /// Offers the video spins if a video is to be had.
    void CheckVideoSpin();
    /// The player is back from a video that may not have been watched, or the whole game from the background: if the
    /// wheel waited for a spin, it goes on without.
    static void ComeBackFromVideo();

    static void Describe(ClassList<ControlTimingGift>& it);

private:
    void OnFrame() override;
    void OnDisable() override { StopAllReels(); }
    void OnPause(bool paused) override;
    void OnQuit() override { StopAllReels(); }
    void OnExit();

    void InitAllItems();
    /// None while it turns, and for one without prizes.
    std::optional<std::size_t> IdleReel(int reel) const;
    void SetSpin(std::size_t reel, TGSpinType type);
    void Spin(std::size_t reel);
    void StopReel(std::size_t reel);
    void StopAllReels();

    void CheckFreeSpin();
    void ShowSpinButton(std::size_t reel);
    bool IsVideoAvailable() const;
    void OfferVideoSpins(bool isOffered);
    void SwitchVideoButtons(bool on);
    void UpdateProcessBar();
    void ShowProcess(float value);

    int currentRemainTime = -1;  ///< the seconds that the countdown shows
    std::size_t itemCurrentVideo = 0;
    bool HasVideoSession = true;  ///< false once a video has failed to show
    float processBarVal = 0;
    Ref<Tween> processTweener;
};

}  // namespace game
