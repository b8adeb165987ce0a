#pragma once

namespace game {

enum class ProgressableStatus { Pending, Running, Finished };

/// Work that a progress panel can follow.
class IProgressable {
public:
    /// 0..1.
    virtual float GetProgress() const = 0;
    virtual ProgressableStatus GetProgressStatus() const = 0;

protected:
    ~IProgressable() = default;
};

}  // namespace game
