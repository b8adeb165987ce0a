#include "game/services/ads/ABTestingManager.hpp"

#include "engine/assets/Preferences.hpp"
#include "engine/core/Enum.hpp"
#include "engine/core/Random.hpp"
#include "engine/core/Text.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/hub/dev/FastPlay.hpp"
#include "game/online/HttpClient.hpp"
#include "game/online/QMCmd.hpp"
#include "game/profile/FBDecode.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr std::string_view PREFS_ROOT_KEY = "ABTestingTypes";
constexpr std::string_view PREFS_ROOT_TMP_KEY = "ABTypeLocal";  ///< a copy of variants that were drawn without a server

/// Profiles up to this version began before the new missions' test, and all count as its variant B.
constexpr int LastVersionWithoutNewMissions = 6;

bool IsAlwaysB(ABTestingManager::ABTestingFunction test) {
    return test == ABTestingManager::ABTestingFunction::NRU_BALANCE_NEW_MISSION &&
           Profile().newUserVersion <= LastVersionWithoutNewMissions;
}

/// "0;2;"
std::string ListOf(const ABTestingManager::Tests& tests) {
    std::string list;
    for (const auto test : tests) list += ToText(static_cast<int>(test)) + ';';
    return list;
}

void ShowToDeveloper() {
    if (!ZSystem::instance()->isUseCheat) return;
    if (const Ref<FastPlay> panel = Scenes::Existing<FastPlay>()) panel->ShowUserABType();
}

}  // namespace

void ABTestingManager::Init(bool forceOffline) {
    allTestingAB = {};
    LoadABType(forceOffline);
    if (ZSystem::instance()->isNetworkAvailable()) Preferences::Delete(PREFS_ROOT_TMP_KEY);
    isInit = true;
}

void ABTestingManager::LoadABType(bool forceOffline) {
    std::vector<std::string> stored = Split(Preferences::Get(PREFS_ROOT_KEY, ""), ';');
    stored.resize(allTestingAB.size());

    Tests missing;
    for (std::size_t index = 0; index < allTestingAB.size(); ++index) {
        const ABTestingFunction test{static_cast<int>(index)};
        Decide(test, GetTypeFromString(stored[index]));
        if (VariantOf(test) == ABTestingType::NONE) missing.push_back(test);
    }
    if (!missing.empty()) return AskABType(missing, forceOffline);
    ShowToDeveloper();
}

void ABTestingManager::LoadFromRawData(std::string_view rawData) {
    std::vector<std::string> stored = Split(Replace(rawData, "\"", ""), ';');
    stored.resize(allTestingAB.size());

    allTestingAB = {};
    Tests missing;
    for (std::size_t index = 0; index < allTestingAB.size(); ++index) {
        if (stored[index].empty()) continue;
        const ABTestingFunction test{static_cast<int>(index)};
        Decide(test, GetTypeFromString(stored[index]));
        if (VariantOf(test) == ABTestingType::NONE) missing.push_back(test);
    }
    if (!missing.empty()) return AskABType(missing, false);
    SaveABType(true);
}

void ABTestingManager::AskABType(const Tests& missingType, bool forceOffline) {
    const Ref<ZSystem> hub = ZSystem::instance();
    if (forceOffline || !hub->isNetworkAvailable()) return DoRandomTypeLocal(missingType);

    FBEncode question;
    question.addString(QMKeys::QM_PROTOCOL_KEY_AB_TYPE, ListOf(missingType));
    HttpClient::SendToGameServer(QMCmd::QM_CMD_ASK_AB_TYPE, question.toByteArray(),
                                 On(hub, [missingType](int code, ByteView reply) {
                                     // The profile of this moment: a cloud copy may have come in between.
                                     ABTestingManager& variants = Profile().abTestingManager;
                                     if (code == HttpClient::Success) return variants.TakeReply(missingType, reply);
                                     variants.DoRandomTypeLocal(missingType);
                                 }));
}

void ABTestingManager::TakeReply(const Tests& missingType, ByteView bytes) {
    FBDecode reply;
    reply.decode(bytes);
    for (int key = QMKeys::QM_RESP_KEY_INT_RESULT; const ABTestingFunction test : missingType) {
        const ABTestingType variant = GetTypeFromString(reply.getString(key++, ""));
        Decide(test, variant == ABTestingType::NONE ? GetTypeRandom(ABTestingRandomType::TYPE_50_50) : variant);
    }
    ShowToDeveloper();
    SaveABType(false);
}

void ABTestingManager::DoRandomTypeLocal(const Tests& missingType) {
    for (const ABTestingFunction test : missingType) {
        const bool isNewMissions = test == ABTestingFunction::NRU_BALANCE_NEW_MISSION;
        Decide(test, GetTypeRandom(isNewMissions ? ABTestingRandomType::TYPE_10_90 : ABTestingRandomType::TYPE_50_50));
    }
    ShowToDeveloper();
    SaveABType(false);
}

/// A variant that was decided stays, whatever comes late.
void ABTestingManager::Decide(ABTestingFunction test, ABTestingType variant) {
    ABTestingType& own = allTestingAB.at(static_cast<std::size_t>(test));
    if (own == ABTestingType::NONE) own = IsAlwaysB(test) ? ABTestingType::B : variant;
}

void ABTestingManager::SaveABType(bool isLoadFromCloud) const {
    const std::string variants = GetContentData();
    Preferences::Set(PREFS_ROOT_KEY, variants);
    if (!isLoadFromCloud && !ZSystem::instance()->isNetworkAvailable()) Preferences::Set(PREFS_ROOT_TMP_KEY, variants);
}

std::string ABTestingManager::GetContentData() const {
    std::string text;
    for (const ABTestingType variant : allTestingAB) text += NameOf(variant) + ';';
    return text;
}

bool ABTestingManager::isNRUBalanceTypeA() const {
    return VariantOf(ABTestingFunction::NRU_BALANCE_V1) == ABTestingType::A;
}

bool ABTestingManager::isNRUBalanceNewMissionTypeA() const {
    return VariantOf(ABTestingFunction::NRU_BALANCE_NEW_MISSION) == ABTestingType::A;
}

std::string ABTestingManager::GetPromotePackABType() const {
    return NameOf(VariantOf(ABTestingFunction::PROMOTE_PACK));
}

std::string ABTestingManager::GetNRUNewMissionBalanceABType() const {
    return NameOf(VariantOf(ABTestingFunction::NRU_BALANCE_NEW_MISSION));
}

ABTestingManager::ABTestingType ABTestingManager::GetTypeFromString(std::string_view text) {
    while (text.starts_with('"')) text.remove_prefix(1);
    while (text.ends_with('"')) text.remove_suffix(1);
    if (text == "A") return ABTestingType::A;
    return text == "B" ? ABTestingType::B : ABTestingType::NONE;
}

ABTestingManager::ABTestingType ABTestingManager::GetTypeRandom(ABTestingRandomType chances) {
    const int roll = Random::FromClock().Between(1, 100);
    const bool isB = chances == ABTestingRandomType::TYPE_10_90 ? roll > 10 : roll % 2 == 1;
    return isB ? ABTestingType::B : ABTestingType::A;
}

}  // namespace game
