#include "framework/ui/SubuiControl.hpp"
#include "framework/core/CLog.hpp"
#include "framework/core/GameFrameEntry.hpp"
#include "framework/ui/UIModule.hpp"

namespace GameFramework {

void SubuiControl::OnInit() { Listen(GlobalEventType::OpenUI, {this, &SubuiControl::OnSubuiOpened}); }

void SubuiControl::OnSubuiOpened(const Values& args) {
    Ref<BaseUI> screen = args.at(0).AsObject<BaseUI>();
    Ref<Subui> guest = screen.As<Subui>();
    if (!guest) return;
    const BaseUI& opened = *screen;
    const std::string name(guest->ParentUI());
    Ref<BaseUI> parent = GameFrameEntry::GetModule<UIModule>().GetUI(name);
    if (parent && parent->sceneObject)
        screen->sceneObject->SetParent(parent->sceneObject, KeepPose::World);
    else
        CLog::Warning("[" + DottedName(TypeName(typeid(opened))) + "]的父Ui未打开");
    parentNames_.push_back(name);
}

void SubuiControl::OnDispose() {
    if (Ref<UIModule> ui = GameFrameEntry::HaveModule<UIModule>())
        for (const std::string& name : parentNames_) ui->UIList().Remove(name);
}

}
