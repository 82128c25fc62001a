#pragma once
#include "engine/ui/Text.hpp"
#include "framework/core/GameFramework.hpp"

namespace GameFramework {

// Beside a text: it never breaks its lines at spaces. All its spaces become no-break ones, wherever the text comes
// from.
class NonBreakSpaceText : public Component {
public:
    void OnCreated() override;

private:
    void OnVerticesMarked();
    Ref<Text> text_;
    BOOST_DESCRIBE_CLASS(NonBreakSpaceText, (Component), (), (), ())
};

}
