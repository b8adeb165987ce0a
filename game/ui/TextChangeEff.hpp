#pragma once

#include <deque>
#include <optional>
#include <string>

#include "engine/core/Math.hpp"
#include "engine/core/Static.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
class WidgetTween;
}  // namespace engine

namespace game {

/// The amount that floats up when a counter of the hub changes. One with a `goCen` listens to the hub and shows the
/// changes one after the other, each on a copy of "Prefab/UI/BigShop/EffTextChange", which carries another.
class TextChangeEff : public Component {
public:
    // The kinds of change, beside the values of `PriceType`. `boostId` holds one of the first three.
    static constexpr int FirstBoostKind = 1000;  ///< plus the `BoostItems`
    static constexpr int AidKitKind = 2000;
    static constexpr int GrenadeKind = 2001;
    static constexpr int TokenKind = 3000;
    static constexpr int SkinPartKind = 4000;

    // What the next change event is to show; whoever changes the counter writes it first.
    static inline Static<int> paymoney, gamemoney, pvpmedal, tokenamount;
    static inline Static<int> boostId, boostAmount;
    static inline Static<int> skinpartamount, gunid, skinid;
    static inline Static<bool> isShowAtPos;  ///< it starts at `posShow`
    static inline Static<Vec3> posShow;

    // Of the listener.
    Ref<SceneObject> goCen;       ///< where the amounts start
    float DELAY_PER_EFF = 0.25f;  ///< seconds between two

    // Of one floating amount.
    Ref<SceneObject> GOEff;  ///< what moves
    Ref<Label> textlb;
    Ref<Sprite> iconGame, iconPay, iconMedal, iconBoost, iconToken, iconskinpart;
    Ref<WidgetTween> tweenAlphaShow;
    float lenghtMove = 10;  ///< world units
    float speed = 1;        ///< world units a second

    /// The style of the battle's number popup that stands for a change; none for all but gold and cash.
    static std::optional<int> BattleStyleOf(int pricetype, int value);

    static void Describe(ClassList<TextChangeEff>& it);

private:
    struct TextChangeEffInfo {
        std::string info;
        int value = 0;
        int pricetype = 0;          ///< the kind
        std::optional<Vec3> place;  ///< none starts at `goCen`
    };

    void OnStart() override;
    void OnFrame() override;

    void OnGamemoneyChange();
    void OnPaymoneyChange();
    void OnPvPMedalChange();
    void OnBoostItemChange() { TakePending(*boostAmount, *boostId); }
    void OnLazyEventTokensChange() { TakePending(*tokenamount, TokenKind); }
    void OnSkinPartChange() { TakePending(*skinpartamount, SkinPartKind); }
    /// Clears the amount, so that a second listener shows nothing.
    void TakePending(int& amount, int pricetype);

    void Show(const TextChangeEffInfo& change);
    void FloatUp(const TextChangeEffInfo& change, const Vec3& centre);
    void ShowIcon(int pricetype);
    void DressBoostIcon(int pricetype);
    float FloatSeconds() const { return lenghtMove / speed; }

    std::deque<TextChangeEffInfo> listEff;
    float delayCounter = 0;            ///< seconds until the next may show
    std::int64_t timeDelayUpdate = 0;  ///< the frame after which it may
};

}  // namespace game
