#pragma once

#include <string>
#include <utility>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/loading/IProgressable.hpp"

namespace engine {
class Label;
class Slider;
}  // namespace engine

namespace game {

class LoadingTipCotroller;

/// The progress panel of the loading screen: a bar, and a caption with the percentage. It follows a source, or
/// without one, in the manual mode, the value that it is given.
class UILoadingController : public Component {
public:
    Ref<Slider> progress;  ///< without it the panel shows nothing; all others may be none
    Ref<Label> caption;
    Ref<Label> percent;      ///< kept blank: the percentage stands in the caption
    Ref<Label> curLoadText;  ///< what the source is doing; in the manual mode, the hub's changing hints
    Ref<SceneObject> baseDialog;
    Ref<LoadingTipCotroller> loadingTipController;
    Handler<> onDownloadFinished;      ///< the source has finished
    bool isManualProcess = false;      ///< the manual mode is allowed
    Handler<> onManualDownloadFinish;  ///< the given value has reached 1

    /// Begins anew with this source, or with none. The source unbinds itself before it goes.
    void SetObject(const IProgressable* source);

    /// For the manual mode: the share that is done, held to 0..1, and a text to show after it, which may be empty.
    void SetManualProcess(float share);
    void SetDetailDownload(std::string detail) { detailDownloadInfos = std::move(detail); }

    /// Shows how far the work has come.
    void UpdateAll();

    static void Describe(ClassList<UILoadingController>& it);

private:
    void FollowSource();
    void FollowGivenValue();
    void ShowProgress(float share, ProgressableStatus status, const std::string& activity, const std::string& detail);

    const IProgressable* progressableObject = nullptr;
    ProgressableStatus curStatus = ProgressableStatus::Pending;
    float manualProcessValue = 0;
    std::string detailDownloadInfos;
    double timeToStartProcess = 0;  ///< the game time of the last `SetObject`
};

}  // namespace game
