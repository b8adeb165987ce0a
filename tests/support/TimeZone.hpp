#pragma once

#include <cstdlib>
#include <ctime>
#include <optional>
#include <string>

namespace engine {

/// The device's time zone for as long as this object lives. `rule` is one of POSIX, so that no test needs the system's
/// tables: "CET-1CEST,M3.5.0,M10.5.0/3".
class TimeZone {
public:
    explicit TimeZone(const char* rule) {
        if (const char* zone = getenv("TZ")) before = zone;
        setenv("TZ", rule, 1);
        tzset();
    }
    TimeZone(const TimeZone&) = delete;
    ~TimeZone() {
        before ? setenv("TZ", before->c_str(), 1) : unsetenv("TZ");
        tzset();
    }

private:
    std::optional<std::string> before;
};

}  // namespace engine
