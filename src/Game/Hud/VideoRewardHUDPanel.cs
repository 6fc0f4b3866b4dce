/*
 * Shows the reward only while AdManager has a video for the HUD placement, asking again when
 * availability changes, when a day begins and when the panel is enabled.
 */
namespace Solvane.Game.Hud;

/// <summary>Pays a little for a video, as long as there is one to watch.</summary>
[LanguageKeys]
public sealed class VideoRewardHUDPanel : Component
{
    private const string VideoRewardNotAvailableMessage = "video_reward_not_available";

    [Wired] private UIRect videoReward = null!;

    public VideoRewardHUDPanel()
    {
        this.Listen(() => AdManager.Instance.VideoAvailabilityChanged, (_, _) => TrySetRewardAvailable());
        this.WhenDayBegins(TrySetRewardAvailable);
    }

    protected override void HandleEnabled() => TrySetRewardAvailable();

    private void TrySetRewardAvailable() => HudPlace.Show(videoReward.Object, AdManager.Instance.HasVideoFor(VideoPlacements.Hud));

    private void OnClickReward()
    {
        if (AdManager.Instance.ShowVideoAd(VideoPlacements.Hud))
            return;
        Notices.Error(VideoRewardNotAvailableMessage);
        // The video could not be shown although the reward was still on offer, so its visibility
        // is brought up to date.
        TrySetRewardAvailable();
    }
}
