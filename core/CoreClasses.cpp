#include "core/CoreClasses.h"

#include "core/assets/AssetCache.h"
#include "core/components/CameraWidth.h"
#include "core/components/ExtendedSerialisationBehaviour.h"
#include "core/logging/DebugLogging.h"
#include "core/logging/DebugLoggingConfigurationManager.h"
#include "core/logging/StatusLogging.h"
#include "core/logging/UnhandledExceptionHandler.h"
#include "core/managers/CorvaneRoot.h"
#include "core/managers/Initialiser.h"
#include "core/notifications/NotificationManager.h"
#include "core/operations/ExecutionManager.h"
#include "core/scenes/DebugManager.h"
#include "core/scenes/SceneInitialiser.h"
#include "core/scenes/SceneManager.h"
#include "core/states/ControllerGroup.h"
#include "core/states/StateMachine.h"
#include "core/updates/EngineAsyncExecution.h"

namespace Corvane {

void RegisterCoreClasses(Classes& classes) {
    classes.Add<EngineBehaviour>("Corvane.EngineWrapper.EngineBehaviour").Implements<IDebugLogType>();
    classes.Add<ExtendedSerialisationBehaviour>("Corvane.ExtendedSerialisationBehaviour");
    classes.Add<HorizontalFov>("Corvane.HorizontalFov");
    classes.Add<HorizontalSize>("Corvane.HorizontalSize");
    classes.Add<EngineAssetObject>("Corvane.EngineWrapper.EngineAssetObject").Implements<IDebugLogType>();
    classes.Add<BaseNotificationObject>("Corvane.EngineWrapper.BaseNotificationObject");
    classes.Add<EngineAsyncExecution>("Corvane.EngineWrapper.EngineAsyncExecution");
    classes.Add<CorvaneRoot>("Corvane.Hierarchy.CorvaneRoot");
    classes.Add<ManagerRoot>("Corvane.Hierarchy.ManagerRoot");
    classes.Add<BaseManager>("Corvane.Hierarchy.BaseManager");
    classes.Add<Manager>("Corvane.Hierarchy.Manager");
    classes.Add<Initialiser>("Corvane.Hierarchy.Initialiser");
    classes.Add<SceneInitialiser>("Corvane.Hierarchy.SceneInitialiser");
    classes.Add<DebugLoggingConfiguration>("Corvane.DebugLoggingConfiguration");
    classes.Add<DebugLoggingConfigurationManager>("Corvane.DebugLoggingConfigurationManager");
    classes.Add<StatusLoggingManager>("Corvane.StatusLoggingManager");
    classes.Add<ExecutionManager>("Corvane.ExecutionManager");
    classes.Add<NotificationManager>("Corvane.NotificationManagement.NotificationManager");
    classes.Add<SceneManager>("Corvane.SceneManager");
    classes.Add<AssetManager>("Corvane.AssetManagement.AssetManager");
    classes.Add<AssetCache>("Corvane.AssetManagement.AssetCache");
    classes.Add<ControllerGroup>("Corvane.Pattern.ControllerGroup");
    classes.Add<DebugManager>("Corvane.DebugManager");
    classes.AddLogCategory(OperationLog::Category);
    classes.AddLogCategory(UnhandledExceptionHandler::logCategory);
    classes.AddLogCategory(BaseStateMachine::logCategory);
    classes.AddLogCategory("Corvane.AssetNameGathering");
    classes.AddLogCategory("Corvane.DummyStatusLogging");
    classes.AddLogCategory("Corvane.TrustedTime");
}

}  // namespace Corvane
