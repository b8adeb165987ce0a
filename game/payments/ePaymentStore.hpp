#pragma once

namespace game {

/// The store that the build sells through.
enum class ePaymentStore { GoogleStore, iOSStore, Winphone8Store, NaverStore, TStore };

}  // namespace game
