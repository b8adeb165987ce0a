#include "standins/servers/Week.hpp"

#include "standins/servers/GameServer.hpp"

namespace standins {

Week Week::After(int weeks) const { return {index + weeks, begin + Duration{7 * weeks * Duration::StepsPerDay}}; }

Duration Week::LeftAt(Date utc) const { return End() - (utc + GameServer::Zone); }

double Week::ShareOver(Date utc) const {
    return (utc + GameServer::Zone - begin).TotalSeconds() / (End() - begin).TotalSeconds();
}

Week Week::At(Date utc) {
    const Date firstMonday = Date::Of(1, 1, 1);
    return Week{0, firstMonday}.After(DaysBetween(firstMonday, utc + GameServer::Zone) / 7);
}

}  // namespace standins
