#include "game/online/Classes.hpp"

#include "game/online/HttpClient.hpp"
#include "game/online/ZClient.hpp"

namespace game {

void ListOnlineClasses() { Class::List<HttpClient, ZClient>(); }

}  // namespace game
