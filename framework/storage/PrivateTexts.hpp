#pragma once
#include <string>
#include <string_view>

// What the log may show of the player's private texts. Every tester can read the log.
namespace GameFramework {

// Leaves out the values of passwords, tokens, open ids and order signatures, whether the text is JSON, JSON within
// JSON, or the host's own form "{key=value, ...}". In a release, only the end of players' and devices' ids is shown.
std::string WithoutSecrets(std::string_view text);

// An id: complete in test builds, only its last four characters in others.
std::string PersonalText(const std::string& text);

// Requests and saved data: without secrets in test builds, only their length and digest in others.
std::string ForLog(std::string_view privateText);

}
