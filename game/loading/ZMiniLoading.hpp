#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

/// A small bar with a line of text, for a download.
class ZMiniLoading : public Component {
public:
    Ref<Sprite> foreground;
    Ref<Label> des;

    /// The first total of a job stays until `ResetCurrent`.
    void SetValueTotal(float fv);
    void SetRunningValue(float fv) { fRunningValue = fv; }

    /// Lets the bar follow the running value until that reaches the total.
    void RequestShowLoading() { isRequestShowLoading = true; }
    void ResetCurrent();

    /// Sets the bar itself, 0..1.
    void SetFValueOnly(float fv);
    void SetDes(std::string_view str);

    static void Describe(ClassList<ZMiniLoading>& it);

private:
    void OnStart() override { SetFValueOnly(0); }
    void OnFrame() override;

    float fValueTotal = 0;  ///< 0 without a job
    float fRunningValue = 0;
    bool isRequestShowLoading = false;
};

}  // namespace game
