#include "game/framework/BoxLogs.hpp"

#include "engine/assets/Files.hpp"
#include "engine/view/DeveloperPanel.hpp"
#include "game/hub/ZSystem.hpp"

namespace game {
namespace {

constexpr const char* LogTitle = "Logs";

}  // namespace

void BoxLogs::HandleLog(std::string_view logString, std::string_view stackTrace, Log::Level level) {
    if (level != Log::Level::Warning) ManualPushLog(fmt::format("--> {}( {} )", logString, stackTrace));
}

void BoxLogs::ManualPushLog(std::string_view log) { strConsoleLogs.insert(0, std::string(log) + "\n"); }

bool BoxLogs::SaveLogs(std::string_view logs, std::string_view filename) { return Files::Write(filename, logs); }

void BoxLogs::OnEnable() { DeveloperPanel::Show(LogTitle, On(this, &BoxLogs::FillPanel)); }

void BoxLogs::OnDisable() { DeveloperPanel::Hide(LogTitle); }

void BoxLogs::FillPanel(DeveloperPanel& panel) {
    if (panel.Button(isShowLogBoard ? "Disable logs " : "Enable logs ")) isShowLogBoard = !isShowLogBoard;
    const Ref<ZSystem> hub = ZSystem::instance();
    if (!hub) return;
    if (hub->isUseCheat) panel.Text(">>" + hub->oneSignalId);
    if (isShowLogBoard) panel.Text(hub->logExample);
}

}  // namespace game
