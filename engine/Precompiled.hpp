#pragma once

// The headers that nearly every source file reads, and that seldom change. Only the build includes this file.

#include <algorithm>
#include <array>
#include <cmath>
#include <coroutine>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <unordered_set>
#include <variant>
#include <vector>

#include <fmt/core.h>
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>

#include "engine/core/Class.hpp"
#include "engine/core/Clock.hpp"
#include "engine/core/Error.hpp"
#include "engine/core/Event.hpp"
#include "engine/core/Handler.hpp"
#include "engine/core/Log.hpp"
#include "engine/core/Math.hpp"
#include "engine/core/Numbers.hpp"
#include "engine/core/OrderedMap.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Ref.hpp"
#include "engine/core/Routine.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"
#include "engine/scene/Component.hpp"
#include "engine/scene/SceneObject.hpp"
