#include "standins/Outages.hpp"

#include <string>

#include "engine/core/Error.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Static.hpp"
#include "engine/core/Text.hpp"
#include "engine/script/NamedActions.hpp"

namespace standins {
namespace {

using namespace engine;

Static<int> percent;
Static<Random> chance{Random::FromClock};

void SetPercent(const std::string& argument) {
    const std::optional<int> number = ParseWhole(argument);
    if (!number || *number < 0 || *number > 100) Fail("\"{}\" is no number of percent", argument);
    *percent = *number;
}

}  // namespace

void NameOutagesForScripts() { NamedActions::Add("outages", SetPercent); }

bool HasOutage() { return *percent > 0 && chance->Below(100) < *percent; }

}  // namespace standins
