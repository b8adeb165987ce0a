#pragma once

#include <optional>
#include <string_view>

#include "engine/core/Event.hpp"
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

    Event<> earned;  ///< the balance has grown

    /// Some networks also want a `token`. Neither is ever logged.
    virtual void Connect(std::string_view key, std::string_view token, Handler<bool> done) = 0;
    virtual bool IsConnected() const = 0;

    /// `done` hears whether there are offers to show.
    virtual void Request(std::string_view placement, Handler<bool> done) = 0;
    /// Whether offers that were requested wait to be shown. Each request shows them once.
    virtual bool IsReady(std::string_view placement) const = 0;
    /// `opened` is called when the wall comes on screen. `closed` hears whether it did.
    virtual void Show(std::string_view placement, Handler<> opened, Handler<bool> closed) = 0;

    // The balance is taken over in one of two ways. An answer is none when the wall could not be asked.

    /// The whole balance, again and again until it is spent.
    virtual void AskBalance(Handler<std::optional<int>> done) = 0;
    /// Takes the amount off the balance; `done` hears whether it did.
    virtual void Spend(int amount, Handler<bool> done) = 0;

    /// What has come in since the last answer. It is told once.
    virtual void TakeEarnings(Handler<std::optional<double>> done) = 0;
};

}  // namespace engine
