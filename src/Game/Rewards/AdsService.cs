/*
 * Tells the ad code whether rewarded videos can run here, and supplies its start delay, sound
 * switch and error texts.
 */
namespace Solvane.Game.Rewards;

/// <inheritdoc/>
[LanguageKeys]
public sealed class AdsService : IAdService
{
    private const string ErrorTitle = "trial_video_unavailable_tooltip_title";
    private const string ErrorMessage = "trial_video_unavailable_tooltip_info";

    /// <summary>
    /// Low memory rules videos out only while RestrictAdsOnLowMemoryDevices is set; without
    /// GameInformation the comparison is false, so memory does not count.
    /// </summary>
    public bool IsSupported() =>
        HostPlatform.Current.SupportsRewardedVideo
        && !ABTestManager.GetBool("ads_killswitch")
        && !(GameInformation.Get()?.MemoryAvailability == MemoryAvailability.Low && SharedAdUtils.RestrictAdsOnLowMemoryDevices);

    public float GetInitialiseDelay() => 3;

    public void SetAudioEnabled(bool enabled) => SoundUtils.ToggleGameAudio(enabled);

    public string GetDefaultErrorTitle() => LanguageContext.GetText(ErrorTitle);

    public string GetDefaultErrorMessage() => LanguageContext.GetText(ErrorMessage);
}
