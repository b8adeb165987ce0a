#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {

Country_Use_Lang ZSystem::langUseByCountry() const { return userData->langUse; }

Country_Use_Lang ZSystem::GetCurrentLangFromUserInfo() const {
    PENDING("finds the language of the country code");
    return Country_Use_Lang::None;
}

}  // namespace game
