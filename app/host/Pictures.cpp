#include "app/host/Pictures.hpp"
#include "engine/app/Application.hpp"
#include "engine/assets/Png.hpp"
#include "engine/data/Files.hpp"
#include "framework/core/GameFrameWorkMono.hpp"
#include <fcntl.h>
#include <memory>
#include <qrencode.h>
#include <unistd.h>

namespace host {

std::string DrawQrCode(const std::string& text, int width, int height, int padding) {
    std::unique_ptr<QRcode, decltype(&QRcode_free)> code(
        QRcode_encodeString(text.c_str(), 0, QR_ECLEVEL_M, QR_MODE_8, 1), QRcode_free);
    int square = code ? (std::min(width, height) - 2 * padding) / code->width : 0;
    if (square <= 0) return {};

    engine::Picture picture{width, height, {}};
    int left = (width - square * code->width) / 2, top = (height - square * code->width) / 2;
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            int column = (x - left) / square, row = (y - top) / square;
            bool inside = x >= left && y >= top && column < code->width && row < code->width;
            bool black = inside && (code->data[row * code->width + column] & 1) != 0;
            std::uint8_t shade = black ? 0 : 255;
            picture.pixels.push_back({shade, shade, shade, 255});
        }
    std::string file = engine::Folders().persistent + "/QrCode.png";
    engine::WriteFile(file, engine::EncodePng(picture));
    return file;
}

// Doesn't block while the dialog is open, so that the game can still quit.
static engine::Routine HearPath(FILE* dialog, std::function<void(const std::string& path)> done) {
    const int answer = fileno(dialog);
    fcntl(answer, F_SETFL, O_NONBLOCK);
    std::string path;
    char part[256];
    for (ssize_t size; (size = read(answer, part, sizeof part)) != 0;) {
        if (size > 0)
            path.append(part, static_cast<std::size_t>(size));
        else if (errno == EAGAIN)
            co_await engine::NextFrame();
        else
            break;
    }
    pclose(dialog);
    if (path.ends_with('\n')) path.pop_back();
    done(path);
}

void ChooseFile(std::function<void(const std::string& path)> done) {
    if (!engine::TheApplication().HasWindow()) return done("");
    FILE* dialog = popen("zenity --file-selection 2>/dev/null", "r");
    if (!dialog) return done("");
    GameFramework::GameFrameWorkMono::Instance()->StartRoutine(HearPath(dialog, std::move(done)));
}

}
