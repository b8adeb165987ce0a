#include "game/framework/Utils.hpp"

#include "game/hub/ZSystem.hpp"

namespace game {

bool Utils::is_JP_KR() {
    const std::string& country = ZSystem::instance()->countryAutoDetect;
    return country == "JP" || country == "KR";
}

}  // namespace game
