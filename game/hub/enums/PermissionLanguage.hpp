#pragma once

namespace game {

/// The languages of the storage-permission request.
enum class PermissionLanguage {
    English,
    German,
    Russian,
    French,
    Italian,
    Japan,
    TChinese,
    SChinese,
    Spanish,
    Thai,
    Korean,
    Vietnam,
    Brazil,
    Turkish,
    Indonesia,
};

}  // namespace game
