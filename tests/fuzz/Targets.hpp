#pragma once

#include <memory>

#include "tests/fuzz/FuzzTarget.hpp"

namespace game {

std::unique_ptr<FuzzTarget> FuzzTaggedRecord();
std::unique_ptr<FuzzTarget> FuzzCloudProfile();
std::unique_ptr<FuzzTarget> FuzzSavedTexts();
std::unique_ptr<FuzzTarget> FuzzBundleList();
std::unique_ptr<FuzzTarget> FuzzConfigurationReply();
std::unique_ptr<FuzzTarget> FuzzGiftCodeReply();
std::unique_ptr<FuzzTarget> FuzzTimeReply();
std::unique_ptr<FuzzTarget> FuzzSeasonReply();
std::unique_ptr<FuzzTarget> FuzzEventTexts();
std::unique_ptr<FuzzTarget> FuzzModel();
std::unique_ptr<FuzzTarget> FuzzPvPBots();

}  // namespace game
