#pragma once

/// The texts of the battle's screens, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int ScanningHint = 5550;
constexpr int Scanning = 5556;
constexpr int PlaneFound = 5563;
constexpr int YourScore = 5592;
constexpr int WinOnPoints = 5920;
constexpr int EscapesSoFar = 5922;

}  // namespace game::TextId
