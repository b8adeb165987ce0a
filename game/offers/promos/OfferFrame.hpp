#pragma once

#include <optional>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/ui/SecondWatch.hpp"

namespace engine {
class Label;
class Template;
class TweenScale;
class WidgetTween;
}  // namespace engine

namespace game {

class PromoPackObject;
struct RecommendRecord;

/// What the dialogs with offer cards have in common: four titles, the cards, a countdown and a later button, which
/// come in one after the other. It is the root of "Prefab/UI/Offers/Dialog"; a dialog stands on the same object, and
/// binds the later button and the end of the body's tween.
class OfferFrame : public Component {
public:
    /// Shows the body without cards and without countdown, also while it is still closing.
    void Open(const RecommendRecord& offer);
    /// Shrinks the body. False when it is not open.
    bool Close();
    bool IsOpen() const { return isOpen; }

    /// Plays the entrance of all that is there.
    void DialogPromoEffect();

    /// True once after each opening: as soon as the store has told its prices, or has been waited for long enough.
    bool AreCardsDue();
    /// An empty card, which comes in by its own tweens.
    Ref<PromoPackObject> AddCard(const Vec2& place);
    void RemoveCards();

    Ref<Label> countDownTimeLbl;

    /// Empties the countdown when no time is left. Answers whether the second has changed since the last call.
    bool ShowTimeLeft(Duration left);

    static void Describe(ClassList<OfferFrame>& it);

private:
    void OnCreate() override;
    void AutoScale34();
    void ShowTitles(const RecommendRecord& offer);

    Ref<SceneObject> goScale;    ///< the body; its scale is 0 while the dialog is hidden
    Ref<TweenScale> tweenscale;  ///< closes it
    Ref<Label> lblTile1, lblTile2, lblTile3, lblTile4;
    Ref<SceneObject> packsPos;
    Ref<Template> prefabPack;
    Ref<WidgetTween> promostitletween, btnlatertween;
    Ref<TweenScale> timeendtween;

    bool isOpen = false;
    std::optional<double> delayInitPackCounter;  ///< the game time at which the cards are due at the latest
    SecondWatch shownSecond;
};

}  // namespace game
