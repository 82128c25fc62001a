#pragma once
#include "app/host/HostRecord.hpp"
#include "app/host/Sensors.hpp"
#include "app/host/SoundEffects.hpp"
#include "app/host/Store.hpp"
#include "sdk/HostCalls.hpp"
#include <functional>
#include <map>

namespace host {

// Stands in for the phone's host application: adverts and purchases are dialogs, events go to a log. Whatever it
// doesn't support returns 0, false or an empty text.
//
// "HostAnswers.json", beside the saved files, replaces answers, either for all arguments or depending on the first one:
//
//     {"isWifi": false, "getOnlineConfigParams": {"ShowInsertADPerXLevel": "3"}}
class DesktopHost : public GameFramework::HostApplication {
public:
    DesktopHost();
    ~DesktopHost() override;
    GameFramework::Value Call(std::string_view hostClass, std::string_view method,
                              const GameFramework::Values& arguments) override;

private:
    using Operation = std::function<GameFramework::Value(const GameFramework::Values& arguments)>;
    void AddNotices();
    void AddOffers();
    void AddPictures();
    void AddFacts();
    void AddSounds();
    void AddAdverts();
    void AddPurchases();
    void AddEvents();
    void AddAccounts();

    HostRecord record_ = HostRecord::Load();
    engine::Json answers_;
    Store store_{record_};
    SoundEffects sounds_;
    Sensors sensors_;
    std::map<std::string, Operation, std::less<>> operations_;
};

}
