/*
 * Notes each question at once but answers it through `Later`, from what `refused` holds by then;
 * the advertising id is instead copied when asked for.
 */
#include "engine/services/local/LocalPermissions.hpp"

namespace engine {

std::unique_ptr<Permissions> Permissions::MakeStandIn() { return std::make_unique<LocalPermissions>(); }

void LocalPermissions::Ask(Kind kind, std::vector<std::string> texts, Handler<bool> done) {
    questions.push_back({kind, std::move(texts)});
    Later([this, kind, done] { done(IsGranted(kind)); });
}

void LocalPermissions::AskAdvertisingId(Handler<const std::string&> done) {
    Later([answer = advertisingId, done] { done(answer); });
}

}  // namespace engine
