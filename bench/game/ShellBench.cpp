/*
 * Times frames of the interface shell, once idle and once with a popup pushed while a message box
 * shows. Both benchmarks start the application anew through PutUpShell, then leave the timed loop
 * and the counting of allocations to MeasureFrames.
 */
#include "bench/support/Allocations.hpp"
#include "engine/app/App.hpp"
#include "engine/assets/Resources.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/ui/GuiManager.hpp"
#include "game/ui/PopupController.hpp"
#include "game/ui/ZMessageBox.hpp"

namespace game {
namespace {

void PutUpShell() {
    App::Reset();
    ListEngineClasses();
    ListGameClasses();
    Start();
    Scenes::Make("ZSystem")->Add<ZSystem>();
    Scenes::Copy(Resources::Get<Template>("Prefab/UI/GuiManager"));
    ZMessageBox::instance();
}

void MeasureFrames(benchmark::State& state) {
    // These frames come before the counter is made, so what the first frames do once enters
    // neither the time nor the allocation count.
    for (int frame = 0; frame < 10; ++frame) App::RunFrame();
    const AllocationCounter allocations(state);
    for (auto _ : state) App::RunFrame();
}

void IdleFrame(benchmark::State& state) {
    PutUpShell();
    MeasureFrames(state);
}
BENCHMARK(IdleFrame);

void FrameWithAPopupBehindTheMessageBox(benchmark::State& state) {
    PutUpShell();
    ZMessageBox::instance()->Show(ZMessageType::Question, "Title", "Caption");
    PopupController::Instance()->Push(Unowned([] {}), POPUP_NAME::UPLOADFAIL, POPUP_TYPE::MESSAGEBOX,
                                      DISPLAY_TYPE::ANYWHERE);
    MeasureFrames(state);
}
BENCHMARK(FrameWithAPopupBehindTheMessageBox);

}  // namespace
}  // namespace game
