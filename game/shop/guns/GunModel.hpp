#pragma once

#include <string>

#include "engine/core/Handler.hpp"
#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace engine {
class Template;
}  // namespace engine

namespace game {

struct ItemConfig;

// A gun's two templates, that of the battle and that of screens, are built in or come in one bundle.

/// Whether the gun's model is at hand. A built-in one counts as downloaded from then on.
bool FindGunModel(const ItemConfig& gun);

/// Calls one of the two: at once when the model is at hand or cannot be had, else when its download has ended.
void FetchGunModel(const ItemConfig& gun, Handler<> whenAtHand, Handler<> whenMissing);

/// The template that shows the gun on a screen; none while its model is not at hand.
Ref<Template> ScreenTemplateOf(const ItemConfig& gun);

/// Whether its model and its picture can come: they are on the device from an earlier download, or there is a network.
bool CanFetchGun(const ItemConfig& gun);

/// The file of that bundle, and whether the device holds it from an earlier download.
std::string GunModelBundle(const ItemConfig& gun);
bool IsGunModelOnDevice(const ItemConfig& gun);

}  // namespace game
