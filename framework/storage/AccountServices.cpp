#include "framework/storage/AccountServices.hpp"

namespace GameFramework {
namespace {

AccountServices none;
AccountServices* current = &none;

}

AccountServices& Account() { return *current; }
void SetAccount(AccountServices* account) { current = account ? account : &none; }

}
