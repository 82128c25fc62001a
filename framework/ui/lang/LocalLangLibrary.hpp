#pragma once
#include "engine/base/Log.hpp"
#include "engine/scene/Component.hpp"
#include "framework/core/GameFramework.hpp"
#include "framework/ui/ELangType.hpp"

namespace GameFramework {

// For testers: logs in each frame whether its languages include English.
class LocalLangLibrary : public Component {
public:
    LocalELangLibrary localLibrary = Library(ELangType::ZH_CN);
    void OnUpdate() override { Log(Has(localLibrary, ELangType::EN) ? "True" : "False"); }

private:
    BOOST_DESCRIBE_CLASS(LocalLangLibrary, (Component), (localLibrary), (), ())
};

}
