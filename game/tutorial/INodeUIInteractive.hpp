#pragma once

#include "game/tutorial/INode.hpp"

namespace game {

/// Has the player use a control. Some messages also decide whether the whole story ends, as when the gun that it leads
/// to is owned already.
class INodeUIInteractive : public INode {
public:
    enum class INTERACTIVE { ONCLICK, ONDRAG, ONPRESS };

    INTERACTIVE interactive = INTERACTIVE::ONCLICK;
    Vec2 valueDrag;                 ///< the least way of one movement; only x counts
    bool isActiveDarkNode = false;  ///< all but the control is darkened
    Ref<TouchArea> box;
    bool isEnableBoxCol = false;
    bool isSendMessage = false;
    std::string _message;

    bool Active(const ConfigStoryLine& story) override;
    void Withdraw() override;
    Ref<TouchArea> AskedControl() const override { return box; }

    void OnClick();
    void OnDrag(Vec2 delta);
    void OnPress(bool isDown);

    static void Describe(ClassList<INodeUIInteractive>& it);

private:
    void Use(bool isEndStory);
    bool IsStoryDone();
};

}  // namespace game
