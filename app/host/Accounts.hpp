#pragma once

namespace host {

// Asks the player for the name of an account, and answers with "loginCallback". The dialog that is open already goes.
void AskForAccount();

}
