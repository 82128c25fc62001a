#include "framework/ui/effects/OutlineScript.hpp"
#include "engine/base/Log.hpp"
#include "engine/render/Screen.hpp"
#include "engine/ui/Canvas.hpp"
#include "engine/ui/Outline.hpp"
#include "framework/ui/effects/EnlargeTriangles.hpp"

namespace GameFramework {

void OutlineScript::OnStarted() {
    OutlineWidth *=
        std::min(static_cast<float>(TheScreen().Width()) / 1080, static_cast<float>(TheScreen().Height()) / 1920);
    if (Ref<Outline> outline = Get<Outline>()) OutlineColor = outline->GetColor();
    if (!CheckGraphic()) return;
    if (Ref<Canvas> canvas = GetCanvas()) canvas->extraChannels |= 1 | 2;
    Ref<Material> material = GetGraphic()->GetMaterial();
    material->SetColor("_OutlineColor", OutlineColor);
    material->SetFloat("_OutlineWidth", OutlineWidth);
    MarkVertices();
}

bool OutlineScript::CheckGraphic() const {
    Ref<Graphic> graphic = GetGraphic();
    const char* fault = nullptr;
    if (!graphic)
        fault = "No Graphic Component !";
    else if (!graphic->GetMaterial())
        fault = "No Material !";
    else if (graphic->GetMaterial()->ShaderName() != "Unlit/OutlineShader")
        fault = "Shader is Not Unlit/OutlineShader";
    if (fault) LogError(fault);
    return !fault;
}

void OutlineScript::ModifyMesh(UIMesh& mesh) {
    static std::vector<UIVertex> stream; // meshes are rebuilt one at a time
    stream.clear();
    mesh.AddStreamTo(stream);
    EnlargeTriangles(stream, OutlineWidth);
    mesh.SetStream(stream);
}

}
