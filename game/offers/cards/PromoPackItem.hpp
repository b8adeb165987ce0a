#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class GunPicture;
struct RecommendPackItemRecord;

/// One line of a pack's contents on its card: a gun or a sprite, two labels, and the marks that its row asks for.
class PromoPackItem : public Component {
public:
    /// Fills the cell; called once.
    void InitInfo(const RecommendPackItemRecord& row);

    /// Fades the description in after `currentDelay` seconds, and answers the delay for what follows it.
    float UpdateTweenDelay(float currentDelay, float delayStep);

    /// -1 when no gun has this picture name. Nothing calls it.
    static int GetGunID(std::string_view picName);

    /// Whether the player's language needs smaller letters in the row's first label; with a name, in its second.
    static bool IsScaleFontSize(const RecommendPackItemRecord& row);
    static bool IsScaleFontSize(const RecommendPackItemRecord& row, std::string_view name);

    static void Describe(ClassList<PromoPackItem>& it);

private:
    void ShowGun(const RecommendPackItemRecord& row);
    void ShowOwnedMark(const RecommendPackItemRecord& row);
    void ShowSprite(const RecommendPackItemRecord& row);
    void FetchGloveSprite(float scale);
    void SizeSprite(float scale);
    void ShowAmount(const RecommendPackItemRecord& row);
    void StyleFirstLabel(const RecommendPackItemRecord& row);
    void ShowSecondLabel(const RecommendPackItemRecord& row);
    void ShowExclusiveMark(const RecommendPackItemRecord& row);
    void ShowDescription(const RecommendPackItemRecord& row);
    void ShowFormerAmount(const RecommendPackItemRecord& row);

    // The row scales the parent of each.
    Ref<Sprite> promoItemImg;
    Ref<GunPicture> promoItemTex;

    Ref<Label> promoItemLablel1, promoItemLablel2;
    Ref<Label> ownedMark;  ///< between them, on a gun that the player has
    Ref<SceneObject> promoItemFakeAmount;
    Ref<Label> promoItemFakeAmount_Label;
    Ref<Sprite> promoItemFakeAmount_RedLine;
    Ref<Sprite> exclusiveImg;
    Ref<SceneObject> extraPic;  ///< marks a piece of a skin
    Ref<SceneObject> goDes, goDesArrow;
    Ref<Label> lbDes;
};

}  // namespace game
