/*
 * Fills the given class registry with the core's components, managers and asset objects, and then
 * with its log categories. Some classes are added under a spelled-out name, others by their type
 * alone, and a few also declare an interface. Nothing is created or started here, and the registry
 * passed in is the only thing the function works on.
 */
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
#include "core/timing/TrustedTime.h"
#include "core/updates/EngineAsyncExecution.h"

namespace Corvane {

void RegisterCoreClasses(Classes& classes) {
    // The name is a plain string, which the compiler does not tie to the type: renaming the C++
    // class leaves it as it was. Implements is chained to Add, and so belongs to this class alone.
    classes.Add<EngineBehaviour>("Corvane.EngineWrapper.EngineBehaviour").Implements<IDebugLogType>();
    classes.Add<ExtendedSerialisationBehaviour>();
    classes.Add<HorizontalFov>();
    classes.Add<HorizontalSize>();
    classes.Add<EngineAssetObject>("Corvane.EngineWrapper.EngineAssetObject").Implements<IDebugLogType>();
    classes.Add<BaseNotificationObject>("Corvane.EngineWrapper.BaseNotificationObject");
    classes.Add<EngineAsyncExecution>("Corvane.EngineWrapper.EngineAsyncExecution");
    classes.Add<CorvaneRoot>("Corvane.Hierarchy.CorvaneRoot");
    classes.Add<ManagerRoot>("Corvane.Hierarchy.ManagerRoot");
    classes.Add<BaseManager>("Corvane.Hierarchy.BaseManager");
    classes.Add<Manager>("Corvane.Hierarchy.Manager");
    classes.Add<Initialiser>("Corvane.Hierarchy.Initialiser");
    classes.Add<SceneInitialiser>("Corvane.Hierarchy.SceneInitialiser");
    classes.Add<DebugLoggingConfiguration>();
    classes.Add<DebugLoggingConfigurationManager>();
    classes.Add<StatusLoggingManager>();
    classes.Add<ExecutionManager>();
    classes.Add<NotificationManager>("Corvane.NotificationManagement.NotificationManager");
    classes.Add<SceneManager>();
    classes.Add<AssetManager>("Corvane.AssetManagement.AssetManager");
    classes.Add<AssetCache>("Corvane.AssetManagement.AssetCache");
    classes.Add<ControllerGroup>("Corvane.Pattern.ControllerGroup");
    classes.Add<DebugManager>();
    // Categories come either as a value that their owner defines, so that a change there reaches
    // this list too, or as a type. OperationLog, UnhandledExceptionHandler, BaseStateMachine and
    // TrustedTime appear only here, with their category, and are not added as classes above.
    classes.AddLogCategory(OperationLog::Category);
    classes.AddLogCategory(UnhandledExceptionHandler::logCategory);
    classes.AddLogCategory(BaseStateMachine::logCategory);
    classes.AddLogCategory<AssetNameGathering>();
    classes.AddLogCategory<DummyStatusLogging>();
    classes.AddLogCategory(TrustedTime::logCategory);
}

}  // namespace Corvane
