#include "engine/data/Packing.hpp"
#include <gtest/gtest.h>

using namespace engine;

TEST(Packing, GzipReadsBackAndSurvivesDamage) {
    std::string text(100'000, 'x');
    std::string packed = Gzip(text);
    EXPECT_EQ(Gunzip(packed), text);
    EXPECT_EQ(Gunzip(Gzip("")), "");
    EXPECT_FALSE(Gunzip(packed, 99'999)) << "more than allowed";
    EXPECT_FALSE(Gunzip(packed.substr(0, packed.size() / 2)));
    EXPECT_FALSE(Gunzip("no gzip"));
}

TEST(Packing, Base64AndDigest) {
    const std::pair<std::string, std::string> texts[] = {
        {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"foob", "Zm9vYg=="}};
    for (const auto& [bytes, text] : texts) {
        EXPECT_EQ(ToBase64(bytes), text);
        EXPECT_EQ(FromBase64(text), bytes);
    }
    for (const char* text : {"Zg", "Z===", "Zm9*", "====", "    Zm9v", "Zm9v\n\n\n\n"})
        EXPECT_FALSE(FromBase64(text)) << text;
    EXPECT_EQ(Md5(""), "d41d8cd98f00b204e9800998ecf8427e");
    EXPECT_EQ(Md5("message digest"), "f96b697d7cb7938d525a2f31aaf161d0");
}

TEST(Packing, XxteaIsThePublishedCipherAndSurvivesDamage) {
    const std::string key("K\0e\0y\0", 6);
    EXPECT_EQ(EncryptXxtea("", key), "");
    const std::pair<std::size_t, std::size_t> sizes[] = {{1, 8}, {4, 8}, {5, 12}, {1000, 1004}};
    for (auto [plain, packed] : sizes) {
        std::string bytes(plain, 'a'), secret = EncryptXxtea(bytes, key);
        EXPECT_EQ(secret.size(), packed);
        EXPECT_EQ(DecryptXxtea(secret, key), bytes);
        EXPECT_EQ(EncryptXxtea(bytes, key + std::string(10, '\0')), secret) << "a short key is filled with zeros";
        EXPECT_NE(DecryptXxtea(secret, "other"), bytes);
        EXPECT_FALSE(DecryptXxtea(secret.substr(1), key));
    }
    EXPECT_FALSE(DecryptXxtea("abcd", key));
    EXPECT_EQ(ToBase64(EncryptXxtea("Hello World! 你好，中国！", "1234567890")),
              "QncB1C0rHQoZ1eRiPM4dsZtRi9pNrp7sqvX76cFXvrrIHXL6");
}
