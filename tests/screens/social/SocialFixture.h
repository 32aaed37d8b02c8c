#pragma once
#include "../../PlayFixture.h"
#include "core/GameText.h"
#include "engine/data/Format.h"
#include "standin/Cast.h"
#include "tables/TableMgr.h"
#include "tables/base/Etc.h"
#include "ui/base/UIPopup.h"

/// The lobby of the mid account, which is a plain member of the first guild.
class SocialFixture : public PlayFixture {
protected:
    using Member = standin::Guild::Member;

    SocialFixture() { Use("mid"); }

    void Enter() {
        LogIn();
        OpenScene();
        DismissGreetings();
    }
    /// Closes the notices and boards with which the lobby starts.
    static void DismissGreetings() {
        UIPopup::Instance()->getCommand().Clear();
        UIPopup::Instance()->AllClose();
        Pass(0.5f);
    }
    /// Waits for a message box with that text, and presses its OK.
    void Confirm(int32_t textId, Where where = Where::current()) {
        See(textId, where);
        Press("btnOk", where);
    }
    void Refuse(Id request, Code code = Code::eNotFind) {
        standIn().faults.Add({.kind = Fault::result, .id = request, .value = static_cast<int>(code)});
    }
    void LeaveGuild() {
        std::erase_if(guild().members, [this](const Member& member) { return member.csn == account().csn; });
    }

    standin::Guild& guild() { return account().guilds[0]; }
    const standin::Player& Other(size_t i) { return standIn().Now().cast.players[i]; }
    int Sent(Id request) { return standIn().handled[request]; }
    static size_t Count(const std::string& path) { return FindAll(path).size(); }
};
