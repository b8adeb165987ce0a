#pragma once

/// The texts of the crossbow event's screen, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

// A week's card.
constexpr int WeekEndsIn = 5583;
constexpr int WeekBeginsIn = 5584;

// Tickets.
constexpr int NoMorePurchasesToday = 5586;
constexpr int BuyTicketsQuestion = 5587;
constexpr int GetTickets = 5591;
constexpr int OutOfTickets = 5594;
constexpr int TicketsComeBackIn = 5615;
constexpr int MoreTicketsIn = 5616;

// The crossbow.
constexpr int UpgradeToLevel = 5588;
constexpr int PiecesToCraft = 5589;

// A gacha box.
constexpr int PiecesInBox = 5612;

}  // namespace game::TextId
