#pragma once

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Grid;
class ScrollView;
class Template;
}  // namespace engine

namespace game {

/// Shows the badges of all PvP levels but the first. Made at the first showing, and kept.
class PvPRankInfo : public Component {
public:
    void Show() { Object().SetOn(true); }
    void Hide() { Object().SetOn(false); }
    void Close_OnClick() { Hide(); }

    static void Describe(ClassList<PvPRankInfo>& it);

private:
    void OnCreate() override;

    Ref<ScrollView> scrollView;
    Ref<Grid> rankList;
    Held<Template> rankIcon;  ///< all badges in it show the level
};

}  // namespace game
