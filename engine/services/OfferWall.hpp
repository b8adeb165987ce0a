#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Handler.hpp"
#include "engine/services/Services.hpp"

namespace engine {

/// A wall of offers by which the player earns a balance, which the game then takes over. There are two:
/// `Services::Get<OfferWall>(OfferWall::Second)`.
class OfferWall : public Service {
public:
    using Interface = OfferWall;
    static std::unique_ptr<OfferWall> MakeStandIn();

    static constexpr std::size_t First = 0;
    static constexpr std::size_t Second = 1;

    virtual void Connect(std::string_view key, Handler<bool> done) = 0;
    virtual bool IsConnected() const = 0;
    /// `done` hears whether there are offers to show.
    virtual void Request(std::string_view placement, Handler<bool> done) = 0;
    /// `closed` hears whether the wall was shown.
    virtual void Show(std::string_view placement, Handler<bool> closed) = 0;

    /// None when the wall could not be asked.
    virtual void AskBalance(Handler<std::optional<int>> done) = 0;
    /// Takes the amount off the balance; `done` hears whether it did.
    virtual void Spend(int amount, Handler<bool> done) = 0;
};

}  // namespace engine
