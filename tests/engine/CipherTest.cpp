/*
 * Checks ciphers and Base64 by known results, by round trips and by input that must give nothing,
 * and then that a file survives the death of its writer. Failures come back as an empty optional,
 * so an empty text remains a valid result.
 */
#include "engine/data/Cipher.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "engine/data/Files.h"

TEST(CipherTest, DesIsThePublishedCipher) {
    // The first 24 bytes of the text are chosen so that the published vector comes out under this key.
    std::string cipher = *Cipher::DesEncrypt("]xd?ps the time for all ", "\x01\x23\x45\x67\x89\xab\xcd\xef");
    EXPECT_EQ(Cipher::ToBase64(cipher.substr(0, 24)), "5cfN3ocr8nxD6TQAjDicD2g3iEmafAX2");
}

TEST(CipherTest, WhatWasEncipheredComesBackAtEveryLength) {
    // Lengths from 0 to 39 meet each remainder of the 8-byte blocks of DES and of the 3-byte
    // groups of Base64.
    for (size_t size = 0; size < 40; ++size) {
        std::string text(size, static_cast<char>(size * 7));
        EXPECT_EQ(Cipher::FromBase64(Cipher::ToBase64(text)), text);
        EXPECT_EQ(Cipher::DesDecrypt(*Cipher::DesEncrypt(text, "12345678"), "12345678"), text);
    }
    EXPECT_EQ(Cipher::Open(Cipher::Seal("", "p", "data"), "p", "data"), "");
    EXPECT_EQ(Cipher::Open(Cipher::Seal("text", "p", "data"), "p", "data"), "text");
}

TEST(CipherTest, WrongInputGivesNothing) {
    EXPECT_EQ(Cipher::DesEncrypt("x", "short"), std::nullopt);
    EXPECT_EQ(Cipher::DesDecrypt("12345678", "12345678"), std::nullopt) << "bad padding";
    EXPECT_EQ(Cipher::DesDecrypt("", "12345678"), std::nullopt);
    EXPECT_EQ(Cipher::FromBase64(" YQ==\r\n"), "a");
    // Missing, surplus or misplaced padding, a foreign sign, and text after the padding.
    for (const char* text : {"Y", "YQ", "YQ=", "Y===", "====", "Y=Q=", "YQ*=", "YQ==YQ=="})
        EXPECT_EQ(Cipher::FromBase64(text), std::nullopt) << text;

    std::string sealed = Cipher::Seal("text", "password", "data");
    EXPECT_EQ(Cipher::Open(sealed, "passwort", "data"), std::nullopt);
    // The third argument is not secret but has to be the same for opening as for sealing.
    EXPECT_EQ(Cipher::Open(sealed, "password", "date"), std::nullopt);
    // Goes through the sealed text in strides of nine bytes, once with a bit flipped there and
    // once cut off there.
    for (size_t i = 0; i < sealed.size(); i += 9) {
        std::string changed = sealed;
        changed[i] ^= 1;
        EXPECT_EQ(Cipher::Open(changed, "password", "data"), std::nullopt) << i;
        EXPECT_EQ(Cipher::Open(sealed.substr(0, i), "password", "data"), std::nullopt) << i;
    }
    EXPECT_NE(Cipher::Seal("text", "password", "data"), sealed) << "each sealing has a nonce of its own";
}

TEST(FilesTest, AProcessKilledWhileWritingLeavesOneWholeText) {
    auto folder = std::filesystem::temp_directory_path() / ("files-" + std::to_string(getpid()));
    std::filesystem::create_directory(folder);
    std::string path = folder / "file.bytes";
    // Different letters and lengths, so that a mixture or a shortened text equals neither.
    const std::string texts[] = {std::string(300000, 'a'), std::string(200000, 'b')};
    ASSERT_TRUE(Files::Write(path, texts[0]));
    int torn = 0;
    for (int round = 0; round < 40; ++round) {
        pid_t writer = fork();
        // The child writes both texts in turn without end and never returns to the test; only the
        // signal stops it.
        if (writer == 0)
            for (int i = 0;; ++i) Files::Write(path, texts[i % 2]);
        // The wait grows from 1000 to 9229 microseconds over the rounds, so the kill falls at
        // different points of a write.
        usleep(1000 + round * 211);
        kill(writer, SIGKILL);
        // Waits until the child is gone, so that nothing is still writing when the file is read.
        waitpid(writer, nullptr, 0);
        auto found = Files::Read(path);
        if (found != texts[0] && found != texts[1]) ++torn;
    }
    EXPECT_EQ(torn, 0);
    std::filesystem::remove_all(folder);
}
