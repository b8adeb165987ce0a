#pragma once

#include "game/tutorial/INode.hpp"

namespace game {

class NPCGirl;

/// Has the guide say the step's text. The first touch completes a text that is still being typed, the next goes on.
/// In a battle the zombies wait for the player to read it.
class INodeNPCTalk : public INode {
public:
    Ref<NPCGirl> npcGirl;

    bool Active(const ConfigStoryLine& story) override;
    void Withdraw() override;
    Ref<TouchArea> AskedControl() const override;
    void OnClickNPC();

    static void Describe(ClassList<INodeNPCTalk>& it);

private:
    bool isTextComplete = false;
};

}  // namespace game
