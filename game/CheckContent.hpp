#pragma once

#include <string>
#include <vector>

namespace game {

/// Reads all content, and answers with one line for each thing that does not resolve. The lines are logged too.
std::vector<std::string> CheckContent();

}  // namespace game
