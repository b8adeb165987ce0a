#include "game/quests/ZNofitication.hpp"

#include "engine/core/ClassList.hpp"
#include "engine/core/Clock.hpp"
#include "engine/tween/WidgetTween.hpp"
#include "engine/ui/Label.hpp"
#include "engine/ui/Panel.hpp"
#include "engine/ui/TouchArea.hpp"
#include "game/framework/ZUtil.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/quests/screens/GuiQuestEvent.hpp"
#include "game/tutorial/UnlockItemUI.hpp"

namespace game {
namespace {

constexpr float SecondsShown = 3;
constexpr std::string_view TitleColour = "E7701E";
constexpr char EndOfColour = '|';

/// A loading screen would hide the banner.
bool IsSceneLoading() {
    const GameState state = ZSystem::instance()->gameCurState();
    return state == GameState::GAME_STATE_LOADING_SENCE || state == GameState::GAME_STATE_LOADING_MAP;
}

}  // namespace

void ZNofitication::Describe(ClassList<ZNofitication>& it) {
    FIELDS(group, positionIn, positionInBattle, positionOut, lblTitle, lblCaption, thisPanel);
    METHODS(NotificationClick);
}

void ZNofitication::ShowQuest(std::string_view title, std::string_view message) {
    Queue(NotifycationType::Quest, title, message);
}

void ZNofitication::ShowDailyQuest(std::string_view title, std::string_view message) {
    Queue(NotifycationType::DailyQuest, title, message);
}

void ZNofitication::ShowEventQuest(std::string_view title, std::string_view message) {
    Queue(NotifycationType::EventQuest, title, message);
}

void ZNofitication::ShowAchi(std::string_view title, std::string_view message) {
    Queue(NotifycationType::Achievement, title, message);
}

void ZNofitication::Queue(NotifycationType type, std::string_view title, std::string_view message) {
    dicMessage.Set(std::string(TitleColour) + EndOfColour + std::string(title), {type, std::string(message)});
}

void ZNofitication::OnFrame() {
    if (!isShow && (dicMessage.IsEmpty() || !group)) return;
    const bool isLoading = IsSceneLoading();
    if (!isShow) {
        if (!isLoading) ShowNext();
        return;
    }
    timeToHide = isLoading ? 0 : timeToHide - Clock::FrameTime();
    if (timeToHide <= 0) MoveOut();
}

void ZNofitication::ShowNext() {
    const auto& [key, info] = *dicMessage.begin();
    CurType = info.Type;
    Write(key, info.Des);
    MoveIn();
    dicMessage.Remove(std::string(key));
}

void ZNofitication::Write(std::string_view key, std::string_view caption) {
    const std::size_t end = key.find(EndOfColour);
    lblTitle->SetColour(ZUtil::HexToColor(key.substr(0, end)));
    lblTitle->SetText(key.substr(end + 1));
    lblCaption->SetText(caption);
}

void ZNofitication::MoveIn() {
    thisPanel->SetOn(true);
    isShow = true;
    timeToHide = SecondsShown;
    if (!boardCollider) boardCollider = group->Get<TouchArea>();
    const bool isInBattle = ZSystem::instance()->gameCurState() == GameState::GAME_STATE_ACTION_PHRASE;
    // In battle a tap there is a shot.
    boardCollider->SetOn(!isInBattle);
    const SceneObject& place = isInBattle ? *positionInBattle : *positionIn;
    group->SetLocalPosition(place.LocalPosition());
    group->SetLocalScale(place.LocalScale());
    group->SetOn(true);
    WidgetTween::RestartBelow(group, 0);
}

void ZNofitication::MoveOut() {
    thisPanel->SetOn(false);
    isShow = false;
    group->SetLocalPosition(positionOut->LocalPosition());
    group->SetOn(false);
}

void ZNofitication::NotificationClick() {
    timeToHide = 0;
    if (CurType != NotifycationType::DailyQuest) return;
    if (ZSystem::instance()->gameCurState() != GameState::GAME_STATE_MAP) return;
    if (!UnlockItemUI::IsUp()) GuiQuestEvent::ShowQuest(QuestSubTab::Daily);
}

}  // namespace game
