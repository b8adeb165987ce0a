#include "game/shop/skins/SkinCarousel.hpp"

#include "engine/core/At.hpp"
#include "engine/core/ClassList.hpp"
#include "engine/scene/Scenes.hpp"
#include "engine/ui/Grid.hpp"
#include "engine/ui/Label.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/loading/ZMiniLoading.hpp"
#include "game/online/bundles/BundleNames.hpp"
#include "game/online/bundles/DownloadManager.hpp"
#include "game/shop/skins/SkinBundles.hpp"
#include "game/ui/SwitchButton.hpp"

namespace game {
namespace {

constexpr float ShortestSwipe = 1;

}  // namespace

void FillWithCopies(Grid& grid, Ref<SceneObject> original, int count) {
    for (const Ref<SceneObject> cell : grid.Cells())
        if (cell != original) cell->Destroy();
    for (int made = 1; made < count; ++made) Scenes::Copy(original, grid.Object());
    grid.LayOut();
}

void LabelUseButton(SceneObject& button, bool isWorn) {
    button.Child("Label")->Get<Label>()->SetText(isWorn ? "IN USE" : "USE");
}

void SkinCarousel::Describe(ClassList<SkinCarousel>& it) {
    FIELDS(Name, Hint, Detail, Dots, Dot_Original, Dot_HL, Btn_Use, Btn_Get, Btn_Get_Cheat, Btn_Del_Cheat,
           DownloadingStatus, ErrorObj);
    METHODS(BtnNext_OnClick, BtnPrev_OnClick, OnDrag, OnSwipeEnd);
}

// ---- Pages

void SkinCarousel::SetPageCount(int count) {
    pageCount = count;
    FillWithCopies(*Dots, Dot_Original, count);
    Dots->Object().SetLocalPosition({-Dots->cellSize.x * static_cast<float>(count - 1) / 2, 0, 0});
}

void SkinCarousel::GoToPage(int position) {
    if (position < 0 || position >= pageCount) return;
    page = position;
    Dot_HL->SetLocalPosition(Dots->Object().LocalPosition() + At(Dots->Cells(), page)->LocalPosition());
    ShowDownload(false, false);
    ShowPage();
}

void SkinCarousel::TurnTo(int position) {
    if (pageCount > 0) GoToPage((position + pageCount) % pageCount);
}

void SkinCarousel::OnSwipeEnd(bool isDown) {
    const float length = std::exchange(swipe, 0);
    if (isDown) return;
    if (length <= -ShortestSwipe) BtnNext_OnClick();
    if (length >= ShortestSwipe) BtnPrev_OnClick();
}

void SkinCarousel::ShowButtons(const Buttons& state) {
    Btn_Use->Object().SetOn(state.isOwned);
    LabelUseButton(Btn_Use->Object(), state.isWorn);
    SwitchButton(*Btn_Use, !state.isWorn);
    Btn_Get->Object().SetOn(!state.isOwned);
    SwitchButton(*Btn_Get, state.canBeGot);

    const bool offersCheats = ZSystem::instance()->isUseCheat && !state.isPlain;
    Btn_Get_Cheat->SetOn(offersCheats && !state.isOwned);
    Btn_Del_Cheat->SetOn(offersCheats && state.isOwned);
}

// ---- The download

void SkinCarousel::AwaitDownload(const std::string& skinName) {
    ShowDownload(true, false);
    currentSkindownloading = {BundleFile(skinName)};
    FetchSkin(skinName, On(this, [this, skinName, awaited = currentSkindownloading] {
                  if (currentSkindownloading != awaited) return;
                  ShowDownload(false, !ZSystem::IsSkinInCache(skinName));
                  ShowPicture();
              }));
}

void SkinCarousel::ShowDownload(bool isRunning, bool hasFailed) {
    currentSkindownloading.clear();
    DownloadingStatus->ResetCurrent();
    DownloadingStatus->Object().SetOn(isRunning);
    ErrorObj->SetOn(hasFailed);
}

void SkinCarousel::OnFrame() {
    if (currentSkindownloading.empty()) return;
    const Ref<DownloadManager> downloads = DownloadManager::Instance();
    DownloadingStatus->SetFValueOnly(downloads->ProgressOfBundles(currentSkindownloading, false));
    DownloadingStatus->SetDes(downloads->GetDownloadBundleDetail());
}

}  // namespace game
