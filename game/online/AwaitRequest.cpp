#include "game/online/AwaitRequest.hpp"

#include "engine/core/Clock.hpp"

namespace game {

Routine AwaitRequest(std::shared_ptr<HttpRequest> request, float seconds) {
    for (double waited = 0; !request->IsDone() && waited <= seconds;) {
        waited += Clock::FrameTime();
        co_await NextFrame();
    }
}

}  // namespace game
