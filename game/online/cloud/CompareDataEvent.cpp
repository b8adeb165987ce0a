#include "game/online/cloud/CompareDataEvent.hpp"

#include "game/hub/ZSystem.hpp"
#include "game/ui/PlainBoxes.hpp"

namespace game {

void CompareDataEvent::Describe(ClassList<CompareDataEvent>& it) { METHODS(BtnSaveLoadClick, BtnCancelClick); }

void CompareDataEvent::ShowMe() {
    Object().SetOn(true);
    RefreshVisibility();
}

void CompareDataEvent::HideMe() {
    isLoadCloud = false;
    Close();
}

void CompareDataEvent::SetData(bool isLoad, const Value& data) {
    if (!data.IsNone()) {
        FillLines(data, isLoad ? Source::Cloud : Source::Local);
        isLoadCloud = isLoad;
        NameButton(isLoad);
    }
    RefreshVisibility();
}

void CompareDataEvent::BtnSaveLoadClick() {
    ShowWaitBox();
    ZSystem::instance()->checkingLoadDataState = SubCheckLoadDataState::CHECKLOADDATA_STATE_LOADDATA;
    HideMe();
}

}  // namespace game
