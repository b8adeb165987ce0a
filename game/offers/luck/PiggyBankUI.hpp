#pragma once

#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class WidgetTween;
}  // namespace engine

namespace game {

/// The savings box that gains gold with each won battle, and is broken open by buying it. It shows over the result
/// screen: at some steps as a popup, else as an icon into which coins fly.
class PiggyBankUI : public Component {
public:
    Ref<SceneObject> PiggyIcon, PiggyPopup;

    Ref<Label> PiggyIcon_GoldNum;
    Ref<WidgetTween> PiggyIcon_GoldTweenScale;  ///< its pulse as a coin arrives
    Ref<SceneObject> PiggyIcon_TransBG;         ///< shown while coins fly
    Ref<SceneObject> PiggyIcon_GoldIcon;        ///< the coin that is copied; it is off
    Ref<SceneObject> PiggyIcon_PosSource, PiggyIcon_PosTarget;
    Ref<SceneObject> PiggyIcon_Full;  ///< marks the icon once no more gold fits in

    Ref<Label> PiggyPopup_GoldNum, PiggyPopup_Text, PiggyPopup_Story;
    Ref<Label> price;
    Ref<WidgetTween> PiggyPopup_TweenScale;

    void Init();

    /// After a battle: `Show`, if it is unlocked, the battle fills it, and its last purchase is long enough ago.
    void Check();
    /// Adds one step's gold, and shows that.
    void Show();
    void Hide();

    /// Whether its full popup is open, not only its icon.
    bool IsPopupShowing() const { return PiggyPopup->IsActive(); }

    static void Describe(ClassList<PiggyBankUI>& it);

private:
    void IconPiggy_OnClick() { ShowAs(true); }
    void PopupPiggy_CloseButton_OnClick() { ShowAs(false); }
    void PopupPiggy_OpenButton_OnClick();

    /// With its gold counted up.
    void ShowAs(bool isPopup);
    void LetCoinsFly(int count);
    void DestroyGoldIcon(Ref<SceneObject> coin);
    void RemoveAllGoldIconClone();
    void ShowIconGold(int gold);

    int PreGoldNum = 0;  ///< counts up to `CurGoldNum` as the coins arrive
    int CurGoldNum = 0;
    std::vector<Ref<SceneObject>> flyingCoins;
};

}  // namespace game
