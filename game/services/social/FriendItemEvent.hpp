#pragma once

#include <vector>

#include "engine/assets/Asset.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"
#include "game/services/social/FriendlistSubTab.hpp"

namespace engine {
class Button;
class Grid;
class Label;
class ScrollView;
class Template;
}  // namespace engine

namespace game {

class FriendItem;
struct FBUserList;

/// One of the two lists of friends, with a cell for each.
class FriendItemEvent : public Component {
public:
    Ref<ScrollView> MyPanel;
    Ref<Grid> TaskGrid;
    Held<Template> templateItem;
    Ref<Button> buttonInvite;  ///< under the player's friends it logs in
    Ref<Label> emptyWarning;

    std::vector<Ref<FriendItem>> listFriendItem;
    bool isCached = false;  ///< its cells are made
    FriendlistSubTab curTab = FriendlistSubTab::MyFriends;

    /// Makes the cells at the first time that there are friends, and shows the list.
    void Init(FriendlistSubTab tab, const FBUserList& list);
    /// While the friends are on their way.
    void HideNotes();
    /// Takes those who were just invited off the list.
    void RefreshListInvitable();

    void OnBtnInviteClick();
    void OnBtnLoginFBClick();

    static void Describe(ClassList<FriendItemEvent>& it);

private:
    void OnFixedStep() override;
    void MakeCells(const FBUserList& list);
    void Show();
};

}  // namespace game
