#pragma once
#include <functional>
#include <string>

namespace host {

// Draws a text as a QR code in black on white, with a margin, all in pixels. Answers the file, "QrCode.png" beside the
// saved ones, or "" when the text is too long or there is no room for its squares.
std::string DrawQrCode(const std::string& text, int width, int height, int padding);

// Lets the player choose a file in a dialog of the desktop. Empty when he does not, or when there is no such dialog.
void ChooseFile(std::function<void(const std::string& path)> done);

}
