#pragma once

#include "game/online/cloud/ProfileComparison.hpp"

namespace game {

/// The compare screen: its button lets the title menu's cloud check go on with its load or save. No flow opens it.
class CompareDataEvent : public ProfileComparison {
public:
    bool isLoadCloud = false;  ///< Nothing reads it.

    void Init() {}
    void ShowMe();
    void HideMe();
    /// No value leaves the lines as they are.
    void SetData(bool isLoad, const Value& data);

    void BtnSaveLoadClick();
    void BtnCancelClick() { HideMe(); }

    static void Describe(ClassList<CompareDataEvent>& it);
};

}  // namespace game
