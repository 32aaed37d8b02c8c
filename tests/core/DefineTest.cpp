/*
 * Checks two lookups in Define: the picture folder chosen by the saved language, and the clip name
 * chosen by a creature's animation kind and a mirror flag.
 */
#include "core/rules/Define.h"

#include "../GameFixture.h"
#include "state/device/SaveData_Option.h"

using DefineTest = GameFixture;

TEST_F(DefineTest, EachLanguageHasItsFolderOfPictures) {
    Log::Capture log;
    for (auto [language, folder] : {std::pair{eLANGUAGE::korea, "kr"},
                                    {eLANGUAGE::taiwan, "hr"},
                                    {eLANGUAGE::hongkong, "hr"},
                                    {static_cast<eLANGUAGE>(7), ""}}) {
        // GetLanguagePath takes no argument, so the shared option object must hold the language
        // before the call.
        SaveData_Option::Instance()->language = language;
        EXPECT_EQ(Define::GetLanguagePath(), folder);
    }
}

TEST_F(DefineTest, ACreatureIsMirroredAsItsKindSays) {
    struct {
        eANIMATION_TYPE type;
        const char* clip;
    } rows[] = {{eANIMATION_TYPE::none, "move"},
                {eANIMATION_TYPE::ani, "r-move"},
                {eANIMATION_TYPE::skin, "move"},
                {eANIMATION_TYPE::skin_ani, "r-move"}};
    for (auto [type, clip] : rows) {
        // The flag alone changes nothing: "r-" appears just for ani and skin_ani.
        EXPECT_EQ(Define::GetSpineAniName(type, "move", true), clip);
        EXPECT_EQ(Define::GetSpineAniName(type, "move", false), "move");
    }
}
