#include "game/online/Classes.hpp"

#include "game/online/HttpClient.hpp"

namespace game {

void ListOnlineClasses() { Class::List<HttpClient>(); }

}  // namespace game
