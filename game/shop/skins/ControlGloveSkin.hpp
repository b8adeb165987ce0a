#pragma once

#include <vector>

#include "engine/core/Row.hpp"
#include "game/shop/skins/SkinCarousel.hpp"

namespace engine {
class Sprite;
}

namespace game {

struct HandSkinRecord;

/// The panel of the pre-battle screen in which the player picks gloves.
class ControlGloveSkin : public SkinCarousel {
public:
    /// Lists the gloves anew and shows the worn one, else the first.
    void InitToShow() { LoadAllSkin(); }

    void BtnUse_OnClick();
    void BtnGet_OnClick();
    void BtnGet_Cheat_OnClick();
    void BtnDel_Cheat_OnClick();

    static void Describe(ClassList<ControlGloveSkin>& it);

private:
    void LoadAllSkin();
    void ShowPage() override { SetSkinInfo(curHandSkinRecord()); }
    void ShowPicture() override;
    void SetSkinInfo(const HandSkinRecord& glove);
    void RefreshButtons(const HandSkinRecord& glove);
    const HandSkinRecord& curHandSkinRecord() const;

    Ref<Sprite> Pic;
    std::vector<Row<HandSkinRecord>> lsGloveSkinRecord;
};

}  // namespace game
