#pragma once
#include "framework/core/IControl.hpp"
#include "framework/storage/DataManagerPool.hpp"
#include "game/base/Proj_vekt.hpp"

namespace Proj_vekt {

struct QuestionnaireData {
    std::int64_t startTime = 0;   // the player's first day, in milliseconds as in TimeHelper
    bool HasQuestionnair = false; // finished, and the reward given
    bool IsSubmit = false, IsFirstShow = true;
};
BOOST_DESCRIBE_STRUCT(QuestionnaireData, (), (startTime, HasQuestionnair, IsSubmit, IsFirstShow))

class QuestionnaireManager : public DataManagerBase {
public:
    static constexpr ModelRegister Mark{"Proj_vekt"};

    QuestionnaireData data;

    void OnInit() override { UpdataData(true); }
    void OnSave() override { SaveLocalData(ToJson(data)); }
    void UpdateDataCallBack(const std::string& json) override;
};

// A short survey, rewarded once with diamonds. The home screen offers it while GetQuestionnaireStatus returns true.
class QuestionnaireControl : public ControlBase<QuestionnaireControl> {
public:
    // Whether the conditions in the table QuestionnaireOnlineConfig are met.
    bool GetQuestionnaireStatus() const;
    int GetRewardNum() const;

    // The answers have been sent, but the reward hasn't been claimed.
    bool GetSubmitStatus() const { return Manager()->data.IsSubmit; }
    void SetSubmitStatus(bool submitted) { Manager()->data.IsSubmit = submitted; }
    bool IsFirstShow() const { return Manager()->data.IsFirstShow; }
    void FirstShowEnd() { Manager()->data.IsFirstShow = false; }
    bool IsFinished() const { return Manager()->data.HasQuestionnair; }
    void SetQuestionnaireStatus();

    void Updata(float elapseSeconds, float realElapseSeconds) override;

private:
    Ref<QuestionnaireManager> Manager() const { return DataManagerPool::Instance().GetModel<QuestionnaireManager>(); }

    float sinceLook_ = 0;
};

}
