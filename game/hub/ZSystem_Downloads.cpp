#include "game/hub/ZSystem.hpp"

namespace game {

void ZSystem::RequestDownloadSkinFromCDN(std::string, Handler<>, Handler<int>, bool) {
    PENDING("downloads the picture");
}

}  // namespace game
