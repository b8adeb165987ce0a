#pragma once

namespace game {

/// Which hits show their damage as a number: the values of `UserData::showDamageType`.
enum class eShowDamage { IsCrit, Never, Alway, Count };

}  // namespace game
