#pragma once

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/hub/loading/IProgressable.hpp"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace game {

class LoadingTipCotroller;

/// The progress panel of the loading screen: a bar, and a caption with the percentage.
class UILoadingController : public Component {
public:
    Ref<Slider> progress;  ///< without it the panel shows nothing; all others may be none
    Ref<Label> caption;
    Ref<Label> curLoadText;  ///< what is being done; written by the source, emptied when that has finished
    Ref<SceneObject> baseDialog;
    Ref<LoadingTipCotroller> loadingTipController;
    Handler<> onDownloadFinished;  ///< the source has finished

    /// Begins anew with this source, or with none. The source unbinds itself before it goes.
    void SetObject(const IProgressable* source);

    /// Shows how far the source has come.
    void UpdateAll();

    static void Describe(ClassList<UILoadingController>& it);

private:
    const IProgressable* progressableObject = nullptr;
    ProgressableStatus curStatus = ProgressableStatus::Pending;
};

}  // namespace game
