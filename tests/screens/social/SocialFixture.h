#pragma once
#include "../../PlayFixture.h"
#include "core/GameText.h"
#include "engine/data/Format.h"
#include "engine/ui/Text.h"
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
    void LeaveGuild() {
        std::erase_if(guild().members, [this](const Member& member) { return member.csn == account().csn; });
    }

    static std::string Repeat(const std::string& text, int times) {
        std::string result;
        while (times-- > 0) result += text;
        return result;
    }
    /// Gives all other players, all guilds and their notices endless texts with markup and broken bytes.
    void MakeOthersRogues() {
        const std::string text = "<color=bad>\n\xff" + Repeat("國", 2000);
        for (const standin::Player& player : standIn().Now().cast.players)
            const_cast<standin::Player&>(player).name = text;
        for (standin::Guild& other : account().guilds) other.name = other.notice = text;
    }
    /// Such a text must be shown below the path, and each of them cleaned and inside its rectangle.
    void ExpectRoguesFit(const std::string& path) {
        SCOPED_TRACE(path);
        Pass(0.5f);
        Picture("rogues");
        int found = 0;
        for (SceneObject* root : FindAll(path))
            for (const Text* text : root->GetAllInTree<Text>(false)) {
                if (text->GetText().find("<color=bad>") == std::string::npos) continue;
                ++found;
                EXPECT_NE(text->GetText().find("<color=bad> \uFFFD"), std::string::npos);
                EXPECT_LE(text->ShownArea().width, text->Object()->GetRect()->Width());
                EXPECT_LE(text->ShownArea().height, text->Object()->GetRect()->Height());
            }
        EXPECT_GT(found, 0);
    }

    standin::Guild& guild() { return account().guilds[0]; }
    const standin::Player& Other(size_t i) { return standIn().Now().cast.players[i]; }
    static size_t Count(const std::string& path) { return FindAll(path).size(); }
};
