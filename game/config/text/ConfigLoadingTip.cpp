#include "game/config/text/ConfigLoadingTip.hpp"

#include <algorithm>

#include "engine/core/Random.hpp"
#include "game/config/ConfigManager.hpp"
#include "game/config/battle/ConfigGunTrainBattle.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

constexpr int ArTipPosition = 15;
constexpr int ArTipId = 16;

}  // namespace

void ConfigLoadingTipRecord::Describe(ClassList<ConfigLoadingTipRecord>& it) { FIELDS(ID, Percent, GunId); }

ConfigLoadingTip::ConfigLoadingTip() : KConfigDataTable("ConfigLoadingTip") {}

void ConfigLoadingTip::OnDataLoaded() {
    RebuildIndexField("ID");
    view.clear();
}

Row<ConfigLoadingTipRecord> ConfigLoadingTip::GetConfigLoadingTipByID(int ID) const { return Find("ID", ID); }

Row<ConfigLoadingTipRecord> ConfigLoadingTip::GetRecord() {
    const MissionType mission = ZSystem::instance()->missiontype;
    if (mission == MissionType::Trial) return GetRecordForGunTrial();
    if (mission == MissionType::AR) return count() > ArTipPosition ? RowAt(ArTipPosition) : FirstRow();

    const int draw = Random::Shared().Below(100);
    const Row<Record> unseen = TakeUnseenTip();
    return unseen ? unseen : TipByWeight(draw);
}

Row<ConfigLoadingTipRecord> ConfigLoadingTip::GetRecordForGunTrial() const {
    const int trialId = Profile().MissionTrialId;
    const Row<BattleConfig> trial = ConfigManager::instance()->configGunTrainBattle()->GetConfigByID(trialId);
    const Row<Record> gunsTip = FirstWhere([&](const Record& tip) { return trial && tip.GunId == trial->suggestGun; });
    return gunsTip ? gunsTip : FirstRow();
}

Row<ConfigLoadingTipRecord> ConfigLoadingTip::TakeUnseenTip() {
    const Row<Record> unseen = FirstWhere([this](const Record& tip) {
        return tip.Percent != 0 && tip.ID != ArTipId && std::find(view.begin(), view.end(), tip.ID) == view.end();
    });
    if (unseen) view.push_back(unseen->ID);
    return unseen;
}

Row<ConfigLoadingTipRecord> ConfigLoadingTip::TipByWeight(int draw) const {
    int sum = 0;
    for (const Row<Record> tip : records) {
        sum += tip->Percent;
        if (sum >= draw) return tip;
    }
    return FirstRow();
}

}  // namespace game
