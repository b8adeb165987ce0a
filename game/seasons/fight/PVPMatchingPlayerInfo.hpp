#pragma once

#include <string_view>

#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace engine {
class Label;
class Sprite;
}  // namespace engine

namespace game {

class RankIconControl;

/// An opponent in the matching list.
class PVPMatchingPlayerInfo : public Component {
public:
    void SetPlayerInfo(std::string_view playerName, std::string_view country, int level);

    static void Describe(ClassList<PVPMatchingPlayerInfo>& it);

private:
    Ref<Label> namePlayer;
    Ref<Sprite> flag;
    Ref<RankIconControl> icon;
};

}  // namespace game
