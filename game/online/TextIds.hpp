#pragma once

/// The texts of gift codes, the cloud copy and downloads, by their ids in "content/Config/ConfigResourceString.txt".
namespace game::TextId {

constexpr int GiftCodeInvalid = 5090;
constexpr int GiftCodeRefused = 5091;
constexpr int GiftCodeGold = 5092;
constexpr int GiftCodeCash = 5093;
constexpr int GiftCodeLocked = 5098;
constexpr int LoadedAndRestarting = 5210;
constexpr int SignInFailed = 5222;
constexpr int PlayedOnOtherDevice = 5231;
constexpr int GiftCodeItem = 5304;
constexpr int GiftCodeEmpty = 10199;
constexpr int GiftCodeRepeated = 10200;
constexpr int DownloadFailed = 5579;
constexpr int ServerUnreachable = 5629;

}  // namespace game::TextId
