#include "framework/core/CLog.hpp"
#include "framework/core/ProcedureManager.hpp"

namespace GameFramework {

void ProcedureBase::OnEnter(ProcedureFsm& fsm) {
    CLog::LogProcedure("Enter '" + DottedName(TypeName(typeid(*this))) + "' procedure.");
}

void ProcedureBase::OnLeave(ProcedureFsm& fsm, bool isShutdown) {
    CLog::LogProcedure("Leave '" + DottedName(TypeName(typeid(*this))) + "' procedure.");
}

}
