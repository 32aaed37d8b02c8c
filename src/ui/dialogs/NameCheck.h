#pragma once
#include <functional>

class InputField;

/// The rules for a player's name that the client can check by itself.
namespace NameCheck {
/// Returns true if the typed name is long enough and made of allowed words and letters. Otherwise it tells
/// the player why not, and a forbidden name is taken out of the field.
bool IsAllowed(InputField* field);
/// Returns true, with a line in the log, if the name has more UTF-16 units than the limit.
bool IsTooLong(const InputField* field, int limit);
/// Asks whether the typed name is right.
void Confirm(const InputField* field, std::function<void()> ok);
}  // namespace NameCheck
