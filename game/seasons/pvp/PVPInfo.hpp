#pragma once

#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/battle/player/NewGunType.hpp"

namespace engine {
class Grid;
class ScrollView;
class Template;
}  // namespace engine

namespace game {

class PVPGunItem;
class PVPGunSlot;
class PVPMatchingPlayer;

/// The player's two guns for PvP, with the list from which each is chosen. The matching takes its place when a fight
/// begins. The PvP screen has one, and the region map another.
class PVPInfo : public Component {
public:
    Ref<SceneObject> contentInfo;           ///< the guns
    Ref<PVPMatchingPlayer> matchingPlayer;  ///< in their place

    /// Shows the guns. A slot that was never filled gets the player's first gun of its kind.
    void Init();
    void MatchingPlayer();

    void OnClickEquipGunShotgun() { ShowListGunEquip(NewGunType::ShotGun); }
    void OnClickEquipGunRifle() { ShowListGunEquip(NewGunType::Riffle); }
    void OnClickEquipGun(int gunID, int slotID);
    void OnClickExitEquipGun();
    /// Opens the shop on the guns of the list.
    void OnClickGunShop();

    static void Describe(ClassList<PVPInfo>& it);

private:
    void OnEnable() override;
    void OnFrame() override;
    void ShowGuns(bool isShown);
    void ShowListGunEquip(NewGunType gunType);
    Ref<PVPGunItem> ListItem(std::size_t index);

    Ref<PVPGunSlot> gun_Rifle, gun_ShotGun;
    Ref<SceneObject> popupChoiceGun;
    Held<Template> gunItem;
    Ref<Grid> gunList;
    Ref<ScrollView> gunScrollView;
    Ref<SceneObject> noGuns;                      ///< on while the list is empty
    std::vector<Ref<PVPGunItem>> gunItemData;     ///< all made so far; both kinds of guns share them
    NewGunType curGunType = NewGunType::Unknown;  ///< of the open list
};

}  // namespace game
