#include "game/tutorial/HighlightNode.hpp"

#include <cmath>

#include "engine/core/ClassList.hpp"
#include "engine/input/Input.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/ui/effects/SplineRenderer.hpp"

namespace game {
namespace {

constexpr float TextMargin = 10;

void PutBelow(const Widget& widget, float y) { widget.Object().SetLocalPosition({0, y, 0}); }

}  // namespace

void HighlightNode::Describe(ClassList<HighlightNode>& it) {
    FIELDS(highlight, arrow, text, textbg, btncollier, curtarget);
    METHODS(OnNodeClick, Hide);
}

void HighlightNode::Show(Ref<SceneObject> target, const Vec3& size, HighlightDirection /*direction*/,
                         std::string_view caption) {
    curtarget = target;
    Object().SetOn(true);
    const Ref<TouchArea> area = target->Get<TouchArea>();
    Object().SetPosition(target->ToWorld({area ? area->Area().Centre() : Vec2(), 0}));
    highlight->Reset({size.x, 0, size.y});
    btncollier->SetSize(size);

    const float bottom = -size.y / 2;
    PutBelow(*arrow, bottom - std::floor(arrow->Height() / 2));
    text->SetText(caption);
    text->NaturalSize();
    textbg->SetWidth(text->Width() + TextMargin);
    PutBelow(*textbg, bottom - arrow->Height() - textbg->Height() / 2);
}

void HighlightNode::Hide() { Object().SetOn(false); }

void HighlightNode::OnNodeClick() { Run(PassClickOn()); }

Routine HighlightNode::PassClickOn() {
    co_await EndOfFrame();
    if (curtarget) {
        const Input::Concerning concerning(curtarget);
        Tell(curtarget, "OnClick");
    }
    Hide();
}

}  // namespace game
