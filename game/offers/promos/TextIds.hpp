#pragma once

/// The texts of the offer dialogs, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int OfferEndsIn = 5106;
constexpr int StarterPackIntro = 10273;

}  // namespace game::TextId
