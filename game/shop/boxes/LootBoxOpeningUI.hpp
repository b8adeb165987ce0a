#pragma once

#include <optional>
#include <vector>

#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/Template.hpp"
#include "game/Game.hpp"
#include "game/config/offers/GameReward.hpp"

namespace engine {
class Grid;
class Label;
class Widget;
class WidgetTween;
}  // namespace engine

namespace game {

class LootBoxOpeningUI3D;
struct KLootBox;

/// Opens a loot box before the player: the box, then one reward a tap, then all of them. It only shows: the rewards are
/// granted and saved before the box stirs.
class LootBoxOpeningUI : public Component {
public:
    /// Without `rewards` the box is rolled here, and must pass `LootBoxManager::HasContents`. When the call returns
    /// they are the player's, even if the screen has failed. Does nothing without a box.
    static void Show(Row<KLootBox> kLootBox, std::optional<std::vector<GameReward>> rewards, bool forceDrone,
                     bool forceGun);
    /// The same for the box that is sold as this store product.
    static void Show(int paymentId, bool forceDrone, bool forceGun);
    void Hide();

    /// Goes on to the next reward; during a reveal it skips to the result.
    void Screen_OnClick();

    // From the stage: the box is open; a reward stands still.
    void ReadyForShowItem();
    void ShowItemDone();

    static void Describe(ClassList<LootBoxOpeningUI>& it);

private:
    enum class Step { BoxOpens, Revealing, Revealed, Result };

    void OnDisable() override;
    void Begin(const KLootBox& box, std::vector<GameReward> rewards);
    void FillResult();
    void FitResult();
    void ShowItemStart();
    void ShowModInfo(const GameReward& reward);
    void ShowResult();
    Ref<SceneObject> ResultPanel() const;

    Ref<Label> title;
    Ref<Grid> modList;       ///< its parent is the result panel
    Ref<Widget> resultRoom;  ///< the grid is shrunk until it fits this
    Held<Template> modItem_TempLate, gunItem;
    Ref<SceneObject> textContinue, black, goModInfo;
    Ref<Label> modName, modLevel, modDes;
    Ref<WidgetTween> tweenalpha;  ///< fades the result in

    Ref<LootBoxOpeningUI3D> stage;
    std::vector<GameReward> listRewards;
    std::size_t curRewardIndex = 0;  ///< of the reward that is being revealed, else of the next
    Step step = Step::BoxOpens;
    double lasttimetouch = 0;  ///< game time
    double timeendresult = 0;  ///< game time until which no tap closes the result
};

}  // namespace game
