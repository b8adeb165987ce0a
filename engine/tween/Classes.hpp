#pragma once

namespace engine {

void ListTweenClasses();

}  // namespace engine
