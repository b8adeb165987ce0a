#include "game/VersionLabel.hpp"

#include "engine/input/Device.hpp"
#include "engine/ui/Label.hpp"

namespace game {

void VersionLabel::OnStart() { Get<Label>()->SetTextUnhooked("Version " + Device::Info().version); }

}  // namespace game
