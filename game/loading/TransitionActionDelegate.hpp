#pragma once

namespace game {

/// Work that is done while the screen is covered: begun, asked once a frame whether it is finished, and ended.
class TransitionActionDelegate {
public:
    virtual void Begin() = 0;
    virtual bool IsFinished() const = 0;
    virtual void End() = 0;

protected:
    ~TransitionActionDelegate() = default;
};

}  // namespace game
