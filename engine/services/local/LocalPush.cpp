/*
 * Delivers through `Later`; the ids are copied when asked for, so a change after that doesn't
 * reach the answer.
 */
#include "engine/services/local/LocalPush.hpp"

namespace engine {

std::unique_ptr<Push> Push::MakeStandIn() { return std::make_unique<LocalPush>(); }

void LocalPush::Open(std::string text) {
    Later([this, text] { opened.Raise(text); });
}

void LocalPush::AskIds(Handler<const Ids&> done) {
    Later([answer = ids, done] { done(answer); });
}

}  // namespace engine
