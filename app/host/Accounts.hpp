#pragma once

namespace host {

// Asks the player for an account name, and answers with "loginCallback". Replaces the dialog if it is already open.
void AskForAccount();

}
