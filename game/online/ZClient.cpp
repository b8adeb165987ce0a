#include "game/online/ZClient.hpp"

#include <utility>

#include "engine/services/GameServices.hpp"
#include "game/hub/ZSystem.hpp"
#include "game/online/QMCmd.hpp"
#include "game/online/ServerReply.hpp"
#include "game/online/cloud/CloudPrompts.hpp"
#include "game/online/cloud/KnownCopy.hpp"
#include "game/profile/FBEncode.hpp"
#include "game/profile/OtherEventEntries.hpp"
#include "game/profile/QMKeys.hpp"
#include "game/profile/UserData.hpp"

namespace game {
namespace {

using namespace QMKeys;
using namespace SaveLoadResultCode;

/// Without an id of their own, all players would share one copy.
bool CanUseCloud() { return HttpClient::IsNetworkAvaiable() && !Profile().IsGGIDNull(); }

FBEncode RequestFor(std::string_view id) {
    FBEncode request;
    request.addString(QM_PROTOCOL_KEY_USER_ID, id);
    return request;
}

int TakeLoadReply(int code, ByteView bytes) {
    const std::optional<FBDecode> reply = SuccessfulReply(code, bytes);
    const ByteView record = reply ? reply->getBinary(QM_RESP_KEY_BINARY_DATA) : ByteView();
    if (record.empty() || !Profile().ToThisByBinaryData(record)) return FAILED;
    KnownCopy::Load(record);
    Profile().isSynchonized = true;
    ZSystem::instance()->IsNewRegisterUser = false;
    return SUCCESS;
}

int TakeSaveReply(std::string_view id, bool wasSynchonized, int code, ByteView bytes, ByteView record) {
    if (!SuccessfulReply(code, bytes)) return FAILED;
    KnownCopy::Arrived(record);
    // The player may have ended the synchronisation meanwhile, or signed in to another account. The next save would
    // then overwrite a copy without a question.
    if (!wasSynchonized && id == Profile().ggid()) Profile().isSynchonized = true;
    return SUCCESS;
}

}  // namespace

void ZClient::LoadUserData(Handler<int> callback) {
    if (!CanUseCloud() || !Services::Get<GameServices>().IsSignedIn()) return callback(FAILED);
    ++loadsUnderWay;
    const auto onReply = [this, callback, load = ++latestLoad](int code, ByteView reply) {
        --loadsUnderWay;
        callback(load == latestLoad ? TakeLoadReply(code, reply) : FAILED);
    };
    DoLoadUserData(Profile().ggid(), On(this, onReply));
}

bool ZClient::IsLoading() {
    const Ref<ZClient> client = ZSystem::instance()->client;
    return client && client->loadsUnderWay > 0;
}

void ZClient::SaveUserData(Handler<int> callback) {
    // Half a profile must not replace the copy, which may be the only whole one left.
    if (!CanUseCloud() || !ZSystem::instance()->isDataLoadOK || isCopyDeleted) return callback(FAILED);
    const std::string id = Profile().ggid();
    const Bytes record = Profile().ToBinayData();
    const auto onReply = [this, callback, id, record, wasSynchonized = Profile().isSynchonized](int code,
                                                                                                ByteView reply) {
        --savesUnderWay;
        callback(TakeSaveReply(id, wasSynchonized, code, reply, record));
    };
    ++savesUnderWay;
    KnownCopy::Send(record);
    OtherEventEntries::KeepSaved(record);
    DoSaveUserData(id, record, On(this, onReply));
}

void ZClient::UpdateCopy() {
    if (isUpdating || !CanUseCloud()) return;
    isUpdating = true;
    const auto onReply = [this, id = Profile().ggid()](int code, ByteView bytes) {
        isUpdating = false;
        const std::optional<FBDecode> reply = WholeReply(code, bytes);
        if (!reply || id != Profile().ggid() || !Profile().isSynchonized) return;
        const ByteView copy = reply->getBinary(QM_RESP_KEY_BINARY_DATA);
        if (!copy.empty() && !KnownCopy::Recognise(copy)) return AskWhichGameToKeep();
        SaveUserData(Unowned([](int result) { Log::Debug("the cloud save ended with {}", result); }));
    };
    DoLoadUserData(Profile().ggid(), On(this, onReply));
}

void ZClient::DeleteUserData(Handler<Deletion> callback) {
    isCopyDeleted = true;
    Run(DeleteAfterSaves(std::move(callback)));
}

Routine ZClient::DeleteAfterSaves(Handler<Deletion> callback) {
    while (savesUnderWay > 0) co_await NextFrame();
    HttpClient::SendToGameServer(
        QMCmd::QM_CMD_DELETE_ACCOUNT, RequestFor(ZSystem::instance()->GetUserId()).bytes(),
        On(this, [this, callback](int code, ByteView reply) { TakeDeletionReply(code, reply, callback); }));
}

void ZClient::TakeDeletionReply(int code, ByteView reply, const Handler<Deletion>& callback) {
    if (code == HttpClient::Success) return callback(SuccessfulReply(code, reply) ? Deletion::Done : Deletion::Refused);
    SaveAgain();
    callback(Deletion::NoAnswer);
}

void ZClient::SaveAgain() {
    isCopyDeleted = false;
    // Saves that were refused meanwhile are made up for by the next one.
    ZSystem::instance()->MarkChanged();
}

void ZClient::AskUserDataVisible(Handler<int> callback) {
    DoAskUserDataVisible(Profile().ggid(), On(this, [callback](int code) { callback(code); }));
}

void ZClient::DoLoadUserData(std::string_view id, ReplyHandler callback) {
    HttpClient::SendToGameServer(QMCmd::QM_CMD_LOAD_USER_DATA, RequestFor(id).bytes(), std::move(callback));
}

void ZClient::DoAskUserDataVisible(std::string_view id, ReplyHandler callback) {
    HttpClient::SendToGameServer(QMCmd::QM_CMD_ASK_USER_DATA_IS_VISIBLE, RequestFor(id).bytes(), std::move(callback));
}

void ZClient::DoSaveUserData(std::string_view id, ByteView data, ReplyHandler callback) {
    FBEncode request = RequestFor(id);
    request.addBinary(QM_PROTOCOL_KEY_USER_BINARY_DATA, data);
    HttpClient::SendToGameServer(QMCmd::QM_CMD_SAVE_USER_DATA, request.bytes(), std::move(callback));
}

}  // namespace game
