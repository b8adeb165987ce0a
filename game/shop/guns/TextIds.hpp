#pragma once

/// The texts of the gun shop, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int WinPiecesQuestion = 5606;
constexpr int PiecesComeFromEvent = 5607;
constexpr int PiecesNeedConnection = 5608;
constexpr int TradeTicketForArrow = 5613;
constexpr int BuyArrowsQuestion = 5614;
constexpr int LevelNeedsPieces = 5840;
constexpr int RegionAsksForGun = 10192;
constexpr int FirstGunClassName = 10193;  ///< plus a `NewGunType`
constexpr int WorldOpsRewardGun = 10269;
constexpr int WorldOpsIsLocked = 10271;
constexpr int RegionOfGun = 10282;
constexpr int WorldOpsSeasonGun = 10527;
constexpr int GunIsCrafted = 27300;

}  // namespace game::TextId
