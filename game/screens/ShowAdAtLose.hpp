#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GunPicture;

/// The tip on the map after the fourth and the tenth lost battle: something to buy that would help.
class ShowAdAtLose : public Component {
public:
    enum class Kind { Gun, Grenades, Pack };

    Ref<SceneObject> go1, go2;  ///< the panels of an item and of a gun
    Ref<Label> lbTextIntro;
    Ref<Sprite> spIcon;
    Ref<GunPicture> spIconGun;

    Kind typeAd = Kind::Gun;
    int idItemAd = 0;  ///< the gun's id, or the pack's `typeA`

    /// Shows the tip that is due, or hides it.
    void ShowItemByLoseCount();
    /// Opens the shop or the bank on what it suggests.
    void CheckIt();
    void CloseAd() { Object().SetOn(false); }

    static void Describe(ClassList<ShowAdAtLose>& it);

private:
    struct Tip {
        Kind kind;
        int id;
        std::string_view text;  ///< "{0}" is the item's name
    };

    void OnStart() override;
    void LoadingSceneEnd();
    void ShowOnMap();

    /// Also notes that it was offered.
    std::optional<Tip> TakeDueTip();
    bool TakeTurnOf(int losses);
    static Tip DrawAdvantageTip();
    /// Both give the name; none without a row.
    std::optional<std::string> ShowGun();
    std::optional<std::string> ShowItem();

    std::vector<int> listShowed;  ///< the counts of losses whose turn has been in this cycle
};

}  // namespace game
