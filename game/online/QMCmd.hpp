/*
 * Numbers the commands, which HttpClient writes into the first four bytes of an envelope. Those
 * from 100 belong to the game server and those from 200 to the season server, where two groups
 * share one run of numbers. HttpClient does not check that a number suits the server, so the
 * caller must choose the sending method that matches.
 */
#pragma once

/// The commands that the servers take. None of the numbers may ever change.
namespace game::QMCmd {

// The game server
inline constexpr int QM_CMD_GET_SERVER_TIME = 100;
inline constexpr int QM_CMD_CHECK_SERVER_CONFIG = 101;
inline constexpr int QM_CMD_ASK_USER_DATA_IS_VISIBLE = 102;
inline constexpr int QM_CMD_LOAD_USER_DATA = 103;
inline constexpr int QM_CMD_SAVE_USER_DATA = 104;
inline constexpr int QM_CMD_ASK_AB_TYPE = 105;
inline constexpr int QM_CMD_ASK_SMART_INVITE = 106;
inline constexpr int QM_CMD_REGISTER_SMART_INVITE = 107;
// Sent by the gift code screen; the reply carries the reward's type, amount and name.
inline constexpr int QM_CMD_CHECK_REDEEM_CODE = 108;
inline constexpr int QM_CMD_SEND_MAIL_FEEDBACK = 109;
inline constexpr int QM_CMD_BEGIN_PAYMENT = 110;
// The numbering skips 111, so the values cannot be counted off from 100.
inline constexpr int QM_CMD_COMPLETE_PAYMENT = 112;
inline constexpr int QM_CMD_FB_INSTALL_LOGGER = 113;
inline constexpr int QM_CMD_DELETE_ACCOUNT = 114;

// The season server: World Ops
inline constexpr int WO_CMD_GET_CONFIGS = 200;
inline constexpr int WO_CMD_LOGIN = 201;
inline constexpr int WO_CMD_CREATE_ALIAS_NAME = 202;
inline constexpr int WO_CMD_ASKING_CURRENT_AP = 203;
inline constexpr int WO_CMD_DECREASE_AP = 204;
inline constexpr int WO_CMD_INCREASE_AP = 205;
inline constexpr int WO_CMD_PUSH_SCORE = 206;
inline constexpr int WO_CMD_GET_LEADERBOARD = 207;
inline constexpr int WO_CMD_GET_CUSTOM_EVENT_GLOBAL_RANK = 208;
inline constexpr int WO_CMD_UPDATE_CONFIG_AND_TIME = 209;
// The last number free for this group, since the next one starts at 211.
inline constexpr int WO_CMD_DELETE_ACCOUNT = 210;

// The season server: PvP
inline constexpr int PVP_CMD_LOGIN = 211;
// From here on the numbers lie 9 above their World Ops namesakes, but the login lies 10 above, so
// one group cannot be computed from the other.
inline constexpr int PVP_CMD_ASKING_CURRENT_AP = 212;
inline constexpr int PVP_CMD_DECREASE_AP = 213;
inline constexpr int PVP_CMD_INCREASE_AP = 214;
inline constexpr int PVP_CMD_PUSH_SCORE = 215;
inline constexpr int PVP_CMD_GET_LEADERBOARD = 216;
inline constexpr int PVP_CMD_GET_CUSTOM_EVENT_GLOBAL_RANK = 217;
inline constexpr int PVP_CMD_UPDATE_CONFIG_AND_TIME = 218;

}  // namespace game::QMCmd
