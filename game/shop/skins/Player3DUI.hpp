#pragma once

#include <vector>

#include "engine/core/OrderedMap.hpp"
#include "engine/core/Row.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class SkinnedRenderer;
}

namespace game {

class GearItem;
struct GearRecord;
struct ItemConfig;

/// The figure on the PvP gear screen: it wears gear and holds a gun. Its template and the gear's materials come in the
/// PvP bundle.
class Player3DUI : public Component {
public:
    /// Has the children "Riffle" and "ShotGun", each with a mount for every gun, by the gun's `animName`.
    Ref<SceneObject> GunDummy;
    Ref<SkinnedRenderer> skin;  ///< the body

    /// Shows that gun alone, once its model is at hand; none while it cannot be had.
    void RefreshGun(int gunId);

    /// Dresses it in these items and nothing else.
    void RefreshSkin(const OrderedMap<int, Ref<GearItem>>& selected);
    /// Dresses it in the equipped gear, with this item in place of the piece of its type.
    void RefreshSkin(const GearItem& tried);

    static void Describe(ClassList<Player3DUI>& it);

private:
    void CheckDownloadAndRefreshGun();
    void UpdateGun3DDisplay();

    OrderedMap<int, Ref<SceneObject>> guns;  ///< those made so far, by gun
    Row<ItemConfig> itemConfig;              ///< the gun asked for last
};

}  // namespace game
