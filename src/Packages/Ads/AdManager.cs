namespace Solvane.Packages.Ads;

/// <summary>
/// Lets players watch a video for a reward, and keeps the game silent meanwhile. Whoever offers a video says
/// what happens when it was watched.
/// </summary>
public sealed class AdManager
{
    private IRewardedVideos? videos;
    private Routine? initRoutine;

    public static AdManager Instance { get; } = new();

    /// <summary>Raised whenever a place that offers a video should look again whether there is one.</summary>
    public EventSlot<bool> VideoAvailabilityChanged { get; } = new();

    /// <summary>Raised when a video begins and when it has closed.</summary>
    public EventSlot<bool> VideoVisibilityChanged { get; } = new();

    public bool IsSupported => videos != null && SharedAdUtils.IsSupported;

    public bool IsInitialised { get; private set; }

    public bool IsVideoShowing { get; private set; }

    public bool IsVideoAvailable => IsSupported && IsInitialised && videos!.IsVideoAvailable;

    private static IAdService? Service => SharedPlayerUtils.GetServiceNoErrors<IAdService>();

    /// <summary>Says where the videos come from; null where the game has none.</summary>
    public void Use(IRewardedVideos? service)
    {
        videos?.AvailabilityChanged.Remove(OnAvailabilityChanged);
        initRoutine = Routiner.Stop(initRoutine);
        SetVideoShowing(false);
        (videos, IsInitialised) = (service, false);
        videos?.AvailabilityChanged.Add(OnAvailabilityChanged);
        TellAvailability();
    }

    /// <summary>Starts the service once in a run, when the player has had a look at the city.</summary>
    public void InitAds(Player player)
    {
        if (!IsSupported)
        {
            LogUtils.Log("[AdManager] Unsupported platform");
            return;
        }

        // The video that was showing when the session ended has gone with it.
        ResetMediationFlags();
        SetViewer(player);
        if (!IsInitialised)
            initRoutine ??= Routiner.Start(InitMediation());
    }

    /// <summary>Tells the service who watches, and whether they agree now to being shown what suits them.</summary>
    public void SetViewer(Player player)
    {
        bool hasConsent = GameManager.Current?.GetLegalConsentProvider()?.HasAdTracking() == true;
        videos?.SetViewer(new VideoViewer(player.UniqueId, player.GetHomeLevel(), player.PurchaseXp > 0, hasConsent));
    }

    public VideoAdAvailability GetAdAvailability(string placement) =>
        !IsSupported ? VideoAdAvailability.NotSupported
        : !IsInitialised ? VideoAdAvailability.NotInitialised
        : !videos!.IsVideoAvailable ? VideoAdAvailability.NotAvailable
        : videos.IsPlacementCapped(placement) ? VideoAdAvailability.PlacementCapped
        : VideoAdAvailability.Available;

    /// <summary>Whether there is a video, and today's for this are not used up.</summary>
    public bool HasVideoFor(string placement) => GetAdAvailability(placement) == VideoAdAvailability.Available;

    /// <param name="placement">One of <see cref="VideoPlacements"/>.</param>
    /// <param name="watched">What the player gets for a video that was watched to its end.</param>
    /// <param name="failed">Also hears of a video that could not be shown; the player has been told already.</param>
    /// <returns>Whether there is a video.</returns>
    public bool ShowVideoAd(string placement, Action? watched = null, Action? failed = null)
    {
        if (IsVideoShowing || !HasVideoFor(placement))
            return false;
        SetVideoShowing(true);
        try
        {
            videos!.Show(placement, result => MessageQueue.InvokeAction(() => End(result)));
        }
        catch (Exception e)
        {
            LogUtils.LogException(e);
            End(new VideoResult(VideoEnd.Failed));
        }

        return true;

        void End(VideoResult result)
        {
            SetVideoShowing(false);
            if (result.End == VideoEnd.Failed)
                HandleVideoError(result.Problem);
            (result.End switch { VideoEnd.Watched => watched, VideoEnd.Failed => failed, _ => null })?.Invoke();
            TellAvailability();
        }
    }

    /// <summary>
    /// After the device has slept or the game has begun anew, no video is showing any more, whether its end was reported or not.
    /// </summary>
    public void ResetMediationFlags() => SetVideoShowing(false);

    private void SetVideoShowing(bool value)
    {
        if (IsVideoShowing == value)
            return;
        IsVideoShowing = value;
        LogUtils.Log($"Video Showing: {value}");
        Service?.SetAudioEnabled(!value);
        VideoVisibilityChanged.Post(this, value);
    }

    private IEnumerator<Wait> InitMediation()
    {
        yield return Wait.Seconds(Service?.GetInitialiseDelay() ?? 0);
        IRewardedVideos? starting = videos;
        starting?.Start(isReady => MessageQueue.InvokeAction(() =>
        {
            if (starting != videos)
                return;
            IsInitialised = isReady;
            TellAvailability();
        }));
    }

    private void OnAvailabilityChanged(object? sender, bool isAvailable) => TellAvailability();

    private void TellAvailability() => VideoAvailabilityChanged.Post(this, IsVideoAvailable);

    private static void HandleVideoError(string? problem)
    {
        LogUtils.LogError($"A video could not be shown. {problem}");
        if (Service is { } service)
        {
            string message = service.GetDefaultErrorMessage();
            SharedPlayerUtils.GetServiceNoErrors<INotificationBoxService>()?.Show(
                service.GetDefaultErrorTitle(),
                string.IsNullOrEmpty(problem) ? message : $"{message}\n\n{problem}", NotificationBoxStyle.Error);
        }
    }
}
