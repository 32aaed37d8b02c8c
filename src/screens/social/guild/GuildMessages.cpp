/*
 * Puts the guild screens' notices, questions and refusals into shared message boxes and checks the
 * words that players type. The functions keep no state of their own; what they touch is the popup
 * pool, the lobby and the refresh mark on the guild's data. A failure both sets that mark and
 * shows a text, so the guild's page can load fresh data when it next opens.
 */
#include "screens/social/guild/GuildMessages.h"

#include "engine/data/Unicode.h"
#include "screens/lobby/UILobbyScene.h"
#include "state/social/SaveData_Guild.h"
#include "tables/text/SlangTable.h"
#include "ui/OtherPlayers.h"
#include "ui/Screen.h"

namespace {
constexpr int32_t kTextBadWords = 1230;
constexpr int32_t kTextTooShort = 1300;
constexpr size_t kShortestText = 2;

/// Returns what is wrong with the text, or nothing.
std::string FindFault(const std::string& text, bool forbidsSpaces) {
    // The first fault found is the one reported: length, then a listed word, then the character
    // pattern. A single character is therefore called too short even if the pattern would refuse
    // it too.
    if (Unicode::Length(text) < kShortestText) return GetText(kTextTooShort);
    // The offending word is shown in brackets before the message, so the player can see what to
    // change.
    if (const std::string word = TableMgr::Instance()->slangTable->GetSlang(text); !word.empty())
        return Format("[{0}] {1}", word, GetText(kTextBadWords));
    return Util::CheckLangPattern(text, forbidsSpaces) ? "" : GetText(kTextBadWords);
}
}  // namespace

void GuildMessages::Tell(int32_t textId) {
    UIPopup::Instance()->OpenMsg_Ok(GetText(textId));
}

// The move home happens in the box's callback, so the player can read the text before the pages
// go.
void GuildMessages::TellAndGoHome(int32_t textId) {
    UIPopup::Instance()->OpenMsg_Ok(GetText(textId), [] {
        UIPopup::Instance()->AllClose();  // or a question of a page that closes here could still be answered
        GoHome();
    });
}

void GuildMessages::TellFailure(int32_t textId) {
    // The player may have been expelled, so the guild's page asks again.
    if (const auto& guild = SaveData_Guild::Instance()->m_GuildInfo) guild->SetRefresh(true);
    // An open message box is left alone, since it may already hold the reason for the failure. The
    // refresh mark is set in either case.
    if (!UIPopup::Instance()->getDlgPool()->FindOpen<UIMsgBoxDlg>()) Tell(textId);
}

void GuildMessages::Ask(int32_t textId, const std::string& name, Action ok) {
    UIPopup::Instance()->OpenMsg_OkCancel(Format(GetText(textId), OtherPlayers::Name(name)), std::move(ok));
}

// The callback is handed over only with a fault. For an accepted text it never runs, so callers
// continue from the return value instead.
bool GuildMessages::CheckWords(const std::string& text, bool forbidsSpaces, const Action& dismissed) {
    const std::string fault = FindFault(text, forbidsSpaces);
    if (!fault.empty()) UIPopup::Instance()->OpenMsg_Ok(fault, dismissed);
    return fault.empty();
}

void GuildMessages::GoHome() {
    // Without a lobby scene there are no tabs to open, and the call does nothing.
    if (UILobbyScene* lobby = UILobbyScene::Instance()) lobby->OpenTabDlg(UILobbyScene::kTabHome, true);
}
