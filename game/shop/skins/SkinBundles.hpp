#pragma once

#include <string>
#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/core/Ref.hpp"
#include "game/Game.hpp"

namespace engine {
class Renderer;
}

// Each skin of a gun, and each glove, comes in a bundle of its own name. A gun's skin is a model of that name.

namespace game {

struct WeaponSkinRecord;

/// Of the skin's bundle, model and sprite: "P90_1".
std::string SkinName(const WeaponSkinRecord& skin);

/// Calls `ended` when the bundle is at hand or cannot be had, which may be at once; `ZSystem::IsSkinInCache` tells
/// which. Unlike the hub's request, it also answers those who ask while the download is running.
void FetchSkin(const std::string& name, Handler<> ended);

/// Gives the renderer the skin's model, which follows the same bones. It keeps its own while that is not at hand.
void PutOnSkin(Renderer& gun, std::string_view name);

}  // namespace game
