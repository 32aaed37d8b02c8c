/*
 * Checks a typed name for length, forbidden words and letters, in that order; the first rule it
 * breaks opens a message and ends the check. The length limit and the final question are separate
 * calls.
 */
#include "ui/dialogs/NameCheck.h"

#include "engine/data/Unicode.h"
#include "tables/text/SlangTable.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextBadName = 1018;
constexpr int32_t kTextAskName = 1019;
constexpr int32_t kTextBadWord = 1230;
constexpr int kShortestName = 2;

int LengthOf(const InputField* field) {
    return static_cast<int>(Unicode::Length(field->GetText()));
}
}  // namespace

bool NameCheck::IsAllowed(InputField* field) {
    UIPopup* popup = UIPopup::Instance();
    const std::string& name = field->GetText();
    // Runs when the message is answered, by which time the field may be gone, hence the Ref.
    const auto clear = [field = Ref<InputField>(field)] {
        if (field) field->SetText("");
    };
    // A name that is too short stays in the field, so the player can add to it.
    if (LengthOf(field) < kShortestName)
        popup->OpenMsg_Ok(GetText(kTextBadName));
    else if (std::string word = TableMgr::Instance()->slangTable->GetSlang(name); !word.empty())
        popup->OpenMsg_Ok(Format("[{0}] {1}", word, GetText(kTextBadWord)), clear);
    else if (!Util::CheckLangPattern(name, true))
        popup->OpenMsg_Ok(GetText(kTextBadWord), clear);
    else
        return true;
    return false;
}

bool NameCheck::IsTooLong(const InputField* field, int limit) {
    // The limit itself is allowed: with 8, a length of 8 passes and 9 does not.
    if (LengthOf(field) <= limit) return false;
    Log::Info("nickname.text is OutOfLimit == " + std::to_string(limit));
    return true;
}

void NameCheck::Confirm(const InputField* field, std::function<void()> ok) {
    UIPopup::Instance()->OpenMsg_OkCancel(Format(GetText(kTextAskName), field->GetText()), std::move(ok));
}
