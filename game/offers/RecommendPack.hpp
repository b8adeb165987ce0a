#pragma once

namespace game {

/// Names the families of offer packs as types. What a pack is and holds stands in its tables: see `RecommendPackMng`.
struct RecommendPack {};
struct StarterPack : RecommendPack {};
struct TriggerPack : RecommendPack {};
struct PermanentPack : RecommendPack {};

}  // namespace game
