#pragma once

namespace game {

void ListPaymentsClasses();

}  // namespace game
