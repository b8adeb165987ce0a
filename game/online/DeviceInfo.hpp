#pragma once

#include <string>
#include <vector>

namespace game {

/// The class of the device, judged once. Judging a weak one also lowers the quality of the picture.
class DeviceInfo {
public:
    enum class FormFactor { tablet, small, medium, large };
    enum class PerformanceLevel { Low, Medium, High };

    /// Judges the device at the first call.
    static DeviceInfo& instance();

    DeviceInfo();

    /// Whether this device's level is `Low`.
    static bool IsWeak() { return instance().performanceLevel == PerformanceLevel::Low; }

    std::string deviceModel;
    float dpi;  ///< 300 when the platform does not know
    FormFactor formFactor;
    bool isHighres;
    PerformanceLevel performanceLevel = PerformanceLevel::High;  ///< no device is judged `Medium`
    std::vector<std::string> lowDeviceList{"asus ASUS_T00I"};    ///< models that are weak whatever they report

    /// Whether the screen measures six inches or more.
    static bool isTablet();
    bool isDeviceLowPerformance() const;
};

}  // namespace game
