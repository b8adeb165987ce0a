#pragma once

namespace engine {

void ListAudioClasses();

}  // namespace engine
