#pragma once
#include <string>
#include <string_view>

// What the log may show of texts that concern the player alone. Everybody who tests can read the log.
namespace GameFramework {

// The values of passwords, tokens, open ids and order signatures are left out, whether the text is JSON, JSON within JSON,
// or the host's own form "{key=value, ...}". Of the ids of players and devices a release shows the end.
std::string WithoutSecrets(std::string_view text);

// An id: whole in builds for tests, in others its last four characters.
std::string PersonalText(const std::string& text);

// Requests and saved data: without secrets in builds for tests, in others only the length and the digest.
std::string ForLog(std::string_view privateText);

}
