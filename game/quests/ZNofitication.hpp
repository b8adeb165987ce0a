#pragma once

#include <string>
#include <string_view>

#include "engine/core/OrderedMap.hpp"
#include "game/framework/SingletonMono.hpp"
#include "game/quests/NotifycationType.hpp"

namespace engine {
class Label;
class Panel;
class TouchArea;
}  // namespace engine

namespace game {

/// The banner that says for three seconds that a quest or an achievement is complete, on the map and in battle.
/// It shows one after the other. It stands in the screen shell; one that was made without it only collects.
class ZNofitication : public SingletonMono<ZNofitication> {
public:
    struct NotificationInfo {
        NotifycationType Type{};
        std::string Des;
    };

    Ref<SceneObject> group;                                      ///< all that shows
    Ref<SceneObject> positionIn, positionInBattle, positionOut;  ///< where it stands, and its size
    Ref<Label> lblTitle, lblCaption;
    Ref<Panel> thisPanel;

    float timeToHide = 0;  ///< seconds
    NotifycationType CurType{};
    OrderedMap<std::string, NotificationInfo> dicMessage;  ///< those that wait, by "colour|title"
    bool isShow = false;

    // Each waits for its turn. One that waits under the same title is replaced.
    void ShowQuest(std::string_view title, std::string_view message);
    void ShowDailyQuest(std::string_view title, std::string_view message);
    void ShowEventQuest(std::string_view title, std::string_view message);
    void ShowAchi(std::string_view title, std::string_view message);

    /// Puts the banner away. That of a daily quest leads to the daily quests, if the world map is free.
    void NotificationClick();

    static void Describe(ClassList<ZNofitication>& it);

private:
    void OnFrame() override;

    void Queue(NotifycationType type, std::string_view title, std::string_view message);
    void ShowNext();
    void Write(std::string_view key, std::string_view caption);
    void MoveIn();
    void MoveOut();

    Ref<TouchArea> boardCollider;
};

}  // namespace game
