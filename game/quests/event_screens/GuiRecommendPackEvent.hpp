#pragma once

#include <cstdint>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class ScrollView;
class Template;
class Widget;
}  // namespace engine

namespace game {

struct RecommendPackID;
struct RecommendSet;

/// The screen of all packs that are on sale, as a row of cards.
class GuiRecommendPackEvent : public Component {
public:
    void Show();
    void Hide();
    /// Lists the packs anew, and closes the screen when there is none.
    void Init();
    /// The same for whoever changes what is on sale; does nothing while the screen is not open.
    static void InitIfOpen();

    /// Saves, and closes it.
    void OnBtnExitClick();

    static void Describe(ClassList<GuiRecommendPackEvent>& it);

private:
    void OnFrame() override;
    void RemoveCards();
    void AddCards(const RecommendPackID& offer, const RecommendSet& tables, std::int64_t ticksLeft);

    Ref<SceneObject> Container;
    Ref<Widget> rowFrame;
    Ref<ScrollView> view;
    Ref<Template> PromoPackTemplate;

    float rowLength = 0;
};

}  // namespace game
