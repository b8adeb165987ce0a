#pragma once

#include <string>
#include <utility>

#include "game/framework/SingletonMono.hpp"

namespace game {

/// The place for the payment plug-in of a further store. No build sells through one.
class NIAPayment : public SingletonMono<NIAPayment> {};

/// An answer of that plug-in.
class NIAPResult {
public:
    NIAPResult(std::string request, std::string kind, std::string outcome, std::string extra)
        : requestType(std::move(request)),
          resultType(std::move(kind)),
          result(std::move(outcome)),
          extraValue(std::move(extra)) {}

    const std::string& getRequestType() const { return requestType; }
    const std::string& getResultType() const { return resultType; }
    const std::string& getResult() const { return result; }
    const std::string& getExtraValue() const { return extraValue; }

private:
    std::string requestType, resultType, result, extraValue;
};

}  // namespace game
