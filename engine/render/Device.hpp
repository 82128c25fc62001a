#pragma once
#include "engine/render/DevicePrograms.hpp"
#include "engine/render/DeviceScreen.hpp"
#include "engine/render/DeviceShapes.hpp"
#include "engine/render/DeviceTextures.hpp"

namespace engine {

// Draws finished draw lists with the graphics device whose context is current. Keeps copies of textures and vertices on
// it; if the context is lost, the next Device creates them again.
class Device {
public:
    // `drawsInWindow`: the window has everything that a picture needs, see DeviceScreen.
    explicit Device(bool drawsInWindow) : screen_(drawsInWindow) {}
    void StartFrame();
    void Draw(const DrawList& list);
    void PassToWindow() { screen_.PassToWindow(); }
    std::vector<Pixel> ReadPixels() { return screen_.ReadPixels(); }
    // What we hold on the graphics device, in bytes.
    std::size_t MemorySize() const { return screen_.MemorySize() + textures_.MemorySize() + shapes_.MemorySize(); }

private:
    void TryNextShader();
    void StartView(const Camera* camera);
    void Draw(const DrawCall& call, const DrawList& list);
    void SetValues(const DevicePrograms::Program& program, const DrawCall& call);

    DeviceScreen screen_;
    DevicePrograms programs_;
    DeviceTextures textures_;
    DeviceShapes shapes_;
    std::size_t triedShaders_ = 0;
};

}
