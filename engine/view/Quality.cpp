#include "engine/view/Quality.hpp"

#include "engine/core/Log.hpp"
#include "engine/services/Settings.hpp"
#include "engine/view/Eye.hpp"
#include "engine/view/Gl.hpp"

namespace engine {
namespace {

constexpr Quality FineQuality{.samplesPerPixel = 4,
                              .hasShadows = true,
                              .mostLights = Eye::MostLights,
                              .lightsVertices = false,
                              .blendsSizes = true};
constexpr Quality PlainQuality{.mostSceneRows = 720};
constexpr Quality FastQuality{.mostSceneRows = 480};

}  // namespace

Quality Quality::For(View::Mode mode) {
    const std::string wish = Settings::Get(Settings::Graphics);
    if (wish == "fine") return FineQuality;
    if (wish == "plain") return PlainQuality;
    if (wish == "fast") return FastQuality;
    if (!wish.empty()) Log::Warning("the setting {} is none of fine, plain and fast", Settings::Graphics);
    return mode == View::Mode::Window && IsDrawnBySoftware() ? PlainQuality : FineQuality;
}

}  // namespace engine
