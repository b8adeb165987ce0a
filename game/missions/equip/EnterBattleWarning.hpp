#pragma once

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
}

namespace game {

/// Asks before a battle that the player may not be ready for. It stands in the pre-battle screen.
class EnterBattleWarning : public Component {
public:
    enum class WarningType { Power, Download };

    WarningType warningtype = WarningType::Power;
    int gunid = -1;  ///< the gun that it offers to upgrade

    /// The gun is too weak: yes plays anyway, no leads to the shop.
    void Show(int gunToUpgrade);
    /// An event is still being downloaded: the no button reads "YES" and plays, the yes button only closes.
    void ShowWarningDownload();
    void Hide() { Object().SetOn(false); }

    void OnBtnYes();
    void OnBtnNo();
    void OnBtnBack() { Hide(); }
    void OnBtnBackOnly() { Hide(); }

    static void Describe(ClassList<EnterBattleWarning>& it);

private:
    void Open(WarningType warning, int captionId, const std::string& yes, const std::string& no);

    Ref<Label> lbTitle, lbCaption, lbYes, lbNo;
};

}  // namespace game
