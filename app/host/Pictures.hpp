#pragma once
#include <functional>
#include <string>

namespace host {

// Draws a text as a QR code, black on white with a margin, all in pixels. Returns the path of "QrCode.png", beside the
// saved files, or "" if the text is too long or its squares don't fit.
std::string DrawQrCode(const std::string& text, int width, int height, int padding);

// Lets the player choose a file in a desktop dialog. The path is empty if the player cancels or there is no dialog.
void ChooseFile(std::function<void(const std::string& path)> done);

}
