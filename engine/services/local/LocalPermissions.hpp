#pragma once

#include <set>

#include "engine/services/Permissions.hpp"

namespace engine {

/// At rest it grants everything and has no advertising id.
class LocalPermissions : public Permissions {
public:
    struct Question {
        Kind kind;
        std::vector<std::string> texts;
    };

    std::set<Kind> refused;
    std::string advertisingId;
    std::vector<Question> questions;

    void Ask(Kind kind, std::vector<std::string> texts, Handler<bool> done) override;
    bool IsGranted(Kind kind) const override { return !refused.contains(kind); }
    void AskAdvertisingId(Handler<const std::string&> done) override;
};

}  // namespace engine
