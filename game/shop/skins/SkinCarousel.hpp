#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Button;
class Grid;
class Label;
}  // namespace engine

namespace game {

class ZMiniLoading;

/// What the viewer of gun skins and the glove panel share: pages that go round, a dot for each, the buttons that use
/// or get what is on show, and the wait for its download.
class SkinCarousel : public Component {
public:
    void BtnNext_OnClick() { TurnTo(page + 1); }
    void BtnPrev_OnClick() { TurnTo(page - 1); }

    /// A swipe turns one page, when the finger is lifted.
    void OnDrag(Vec2 delta) { swipe += delta.x; }
    void OnSwipeEnd(bool isDown);

    static void Describe(ClassList<SkinCarousel>& it);

protected:
    struct Buttons {
        bool isOwned = false;
        bool isWorn = false;
        bool canBeGot = false;
        bool isPlain = false;  ///< everybody has it, so developers can neither give nor take it
    };

    /// Makes so many dots. No page is shown yet.
    void SetPageCount(int count);
    /// A position outside the pages is ignored.
    void GoToPage(int position);
    int Page() const { return page; }

    void ShowButtons(const Buttons& state);
    /// Shows the download's progress until `ShowPicture` can be called again, or its failure.
    void AwaitDownload(const std::string& skinName);

    virtual void ShowPage() = 0;
    /// The part of the page that needs the download.
    virtual void ShowPicture() = 0;

    Ref<Label> Name, Hint, Detail;

private:
    void OnFrame() override;
    void TurnTo(int position);
    void ShowDownload(bool isRunning, bool hasFailed);

    Ref<Grid> Dots;
    Ref<SceneObject> Dot_Original, Dot_HL;  ///< the first dot, and the mark that stands beside `Dots`
    Ref<Button> Btn_Use, Btn_Get;
    Ref<SceneObject> Btn_Get_Cheat, Btn_Del_Cheat;
    Ref<ZMiniLoading> DownloadingStatus;
    Ref<SceneObject> ErrorObj;

    int page = 0;
    int pageCount = 0;
    float swipe = 0;                                  ///< units to the right
    std::vector<std::string> currentSkindownloading;  ///< the bundle file that the page waits for, if any
};

/// Leaves the grid with so many cells: the original, and copies of it.
void FillWithCopies(Grid& grid, Ref<SceneObject> original, int count);

/// Writes "USE" or "IN USE" on the child "Label".
void LabelUseButton(SceneObject& button, bool isWorn);

}  // namespace game
