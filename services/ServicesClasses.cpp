/*
 * Registers the services' classes with the engine's class list and then adds log categories. Most
 * classes are added under a dotted text name, two without one. Categories are added separately,
 * some for types that are not registered as classes at all, such as the default downloader. A new
 * service has to be entered here by hand, with its header included above.
 */
#include "services/ServicesClasses.h"

#include "engine/classes/Classes.h"
#include "services/HapticFeedback.h"
#include "services/KeyboardManager.h"
#include "services/LocalNotificationManager.h"
#include "services/bundles/AssetBundleManager.h"
#include "services/bundles/AssetBundleManifest.h"
#include "services/bundles/AssetBundleMapping.h"
#include "services/bundles/DefaultDownloader.h"
#include "services/cameras/SphericalCameraControl.h"
#include "services/cutscenes/AnimatorPlayables.h"
#include "services/cutscenes/CutsceneDirector.h"
#include "services/cutscenes/ScenePlayables.h"
#include "services/cutscenes/ScreenPlayables.h"
#include "services/gui/ImmediateGui.h"
#include "services/interpolation/Interpolators.h"
#include "services/social/FacebookSocialPlatform.h"
#include "services/social/FacebookUserProfile.h"
#include "services/social/SocialManager.h"
#include "services/sound/AudioManager.h"
#include "services/touch/TouchableObject.h"
#include "services/web/CommandSessionManager.h"
#include "services/web/RestClientWrapper.h"

namespace Corvane {

void RegisterServicesClasses(Classes& classes) {
    // The names are plain text, with groups such as Corvane.Social that the C++ types do not have.
    // The compiler does not compare the two, so renaming a type leaves its text name as it was.
    classes.Add<KeyboardManager>("Corvane.KeyboardManager");
    classes.Add<LocalNotificationManager>("Corvane.LocalNotifications.LocalNotificationManager");
    classes.Add<SocialManager>("Corvane.Social.SocialManager");
    classes.Add<AudioManager>("Corvane.AudioManagement.AudioManager");
    classes.Add<AudioSourceHandle>("Corvane.AudioManagement.AudioSourceHandle");
    // These two calls pass no text and leave the name to Add.
    classes.Add<TouchManager>();
    classes.Add<TouchableObject>();
    classes.Add<SphericalCameraControl>("Corvane.CameraManagement.SphericalCameraControl");
    classes.Add<RestManager>("Corvane.Networking.RestManager");
    classes.Add<CommandSessionManager>("Corvane.Networking.CommandSessionManager");
    classes.Add<AssetBundleManager>("Corvane.AssetManagement.AssetBundleManager");
    // AssetBundleManager requests this class and the next by type when it loads its set-up assets,
    // and casts the results to them.
    classes.Add<AssetBundleManifest>("Corvane.AssetManagement.AssetBundleManifest");
    classes.Add<AssetBundleMapping>("Corvane.AssetManagement.AssetBundleMapping");
    // The downloader logs under its own type but is created with make_unique, so it gets a
    // category without a class entry.
    classes.AddLogCategory<AssetBundleManager::DefaultDownloader>();
    classes.Add<ImmediateGui>("Corvane.Gui.ImmediateGui");

    classes.Add<CutsceneDirector>("Corvane.Timeline.CutsceneDirector");
    classes.Add<CutsceneClip>("Corvane.Timeline.CutsceneClip");
    classes.Add<AnimatorEnablePlayable>("Corvane.Timeline.AnimatorEnablePlayable");
    classes.Add<SetAnimatorStatePlayable>("Corvane.Timeline.SetAnimatorStatePlayable");
    classes.Add<LegacyAnimationPlayable>("Corvane.Timeline.LegacyAnimationPlayable");
    classes.Add<DestroyObjectsPlayable>("Corvane.Timeline.DestroyObjectsPlayable");
    classes.Add<NotificationTriggerPlayable>("Corvane.Timeline.NotificationTriggerPlayable");
    classes.Add<CutsceneBarsPlayable>("Corvane.Timeline.CutsceneBarsPlayable");
    classes.Add<FadeToBlackPlayable>("Corvane.Timeline.FadeToBlackPlayable");
    classes.Add<FadeTypewritePlayable>("Corvane.Timeline.FadeTypewritePlayable");

    // A category is given either as a constant or through a type. TouchManager and AudioManager
    // appear both here and above, because their category constants are entries separate from the
    // classes.
    classes.AddLogCategory(RestManager::RestClientWrapper::logCategory);
    classes.AddLogCategory<HapticFeedback>();
    classes.AddLogCategory(FacebookSocialPlatform::logCategory);
    classes.AddLogCategory(FacebookUserProfile::LogCategory);
    classes.AddLogCategory(TouchManager::LogCategory);
    classes.AddLogCategory(AudioManager::logCategory);
    classes.AddLogCategory(InterpolatorLogCategory);
}

}  // namespace Corvane
