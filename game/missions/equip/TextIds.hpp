#pragma once

/// The texts of the pre-battle screen, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int GunIsTooWeak = 5263;
constexpr int PlayAnyway = 5264;
constexpr int EventIsStillDownloading = 5580;

}  // namespace game::TextId
