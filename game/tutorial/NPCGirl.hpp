#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

class TweenTextMatrix;

/// The guide who speaks to a new player, above whatever screen is open. Whoever has her speak switches `content` on,
/// and plays the words with `tweenTextMatrix`.
class NPCGirl : public Component {
public:
    Ref<SceneObject> content;  ///< all that is seen of her
    Ref<TweenTextMatrix> tweenTextMatrix;
    Ref<SceneObject> npcBG;    ///< her picture
    Ref<SceneObject> mesgBox;  ///< the plate with the words
    Ref<SceneObject> btnSkip;

    /// A touch anywhere: the node that has her speak goes on.
    void OnClick();

    /// To be called before she appears: in a battle she stands beside the buttons at the left edge, which she explains.
    void ChoosePlace();
    /// Shows the skip button, which only developers see, during the first story's greeting.
    void CheckShowBtnSkip();
    /// Ends all stories and leaves the player with what they would have given.
    void SkipTutorial();
    /// Fits her and her words to the screen, which may have become narrow or wide.
    void AutoScale43();

    static void Describe(ClassList<NPCGirl>& it);

private:
    void OnStart() override;

    // As the template has them, for a wide screen.
    Vec3 wideScale{1};
    Vec3 wideBoxPlace{};
};

}  // namespace game
