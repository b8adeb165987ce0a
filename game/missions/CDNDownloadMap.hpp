#pragma once

namespace game {

/// The battle scene that the mission panel is downloading.
enum class CDNDownloadMap { NONE, ENDLESS, SNIPER };

}  // namespace game
