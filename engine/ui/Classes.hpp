#pragma once

namespace engine {

void ListUiClasses();

}  // namespace engine
