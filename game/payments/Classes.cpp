/*
 * Hands the bank's screen, item and box classes and the payment controller to `Class::List` in one
 * call.
 */
#include "game/payments/Classes.hpp"

#include "game/payments/PaymentController.hpp"
#include "game/payments/bank/GuiPayment.hpp"
#include "game/payments/bank/GuiPaymentItem.hpp"
#include "game/payments/bank/SellingAPBox.hpp"

namespace game {

void ListPaymentsClasses() { Class::List<GuiPayment, GuiPaymentItem, PaymentController, SellingAPBox>(); }

}  // namespace game
