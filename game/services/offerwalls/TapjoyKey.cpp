#include "game/services/offerwalls/TapjoyKey.hpp"

#include "game/config/ConfigManager.hpp"
#include "game/config/values/ConfigKey.hpp"

namespace game {

void TapjoyKey::LoadParam() {
    const Row<ConfigKey> keys = ConfigManager::instance()->configTapjoyKey();
    *APP_ID_ANDROID = keys->GetValue(1);
    *SECRET_ID_ANDROID = keys->GetValue(2);
    *APP_ID_IOS = keys->GetValue(3);
    *SECRET_ID_IOS = keys->GetValue(4);
}

}  // namespace game
