#pragma once

#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/scene/Component.hpp"
#include "game/Game.hpp"

namespace game {

/// Offers more of a battle's cash for a video, until its countdown has run out.
class ExtraRewardUI : public Component {
public:
    void Show(int /*cash*/, float /*multiphy*/, int /*timeLeft*/, std::string_view /*npcText*/,
              Handler<> /*closeResult*/, Handler<> /*viewVideo*/) {
        PENDING("shows the offer");
    }

    static void Describe(ClassList<ExtraRewardUI>&) {}
};

}  // namespace game
