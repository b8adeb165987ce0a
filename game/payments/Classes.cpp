#include "game/payments/Classes.hpp"

#include "game/payments/PaymentController.hpp"

namespace game {

void ListPaymentsClasses() { Class::List<PaymentController>(); }

}  // namespace game
