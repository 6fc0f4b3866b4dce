namespace Solvane.Game.Rewards;

/// <summary>How the videos behave that are played in development.</summary>
public enum VideoTest
{
    Ready = 0,

    /// <summary>Each takes its time to load.</summary>
    Slow = 1,

    /// <summary>There are some, but none can be shown.</summary>
    Failing = 2,

    /// <summary>The service is there and has none.</summary>
    Empty = 3,

    /// <summary>The service does not start.</summary>
    Broken = 4,
}

/// <summary>
/// Plays the part of a service for rewarded videos, to try out what the game makes of them: a box stands for each video, and whoever plays
/// says whether it is watched to the end. The game server hears of it and pays.
/// </summary>
public sealed class TestVideos(VideoTest test) : OutsideService("The service for test videos"), IRewardedVideos
{
    private const float LoadingSeconds = 10;

    /// <summary>Until when the server pays for no more videos.</summary>
    private readonly Dictionary<string, long> capped = [];
    private VideoViewer? viewer;

    public EventSlot<bool> AvailabilityChanged { get; } = new();

    public bool IsVideoAvailable { get; private set; }

    /// <summary>Lets the game offer videos from now on.</summary>
    public static void Install(VideoTest test)
    {
        HostPlatform.Current = HostPlatform.Current with { SupportsRewardedVideo = true };
        AdManager.Instance.Use(new TestVideos(test));
    }

    public bool IsPlacementCapped(string placement) => capped.GetValueOrDefault(placement) > TimerManager.GetServerTimeSeconds();

    public void SetViewer(VideoViewer newViewer)
    {
        if (viewer?.PlayerId != newViewer.PlayerId)
            capped.Clear();
        viewer = newViewer;
        if (IsReady)
            Load();
    }

    public void Show(string placement, Action<VideoResult> ended)
    {
        SetAvailable(false);
        NotificationBox? box = test == VideoTest.Failing ? null : NotificationBox.Show(
            "Test video", $"A video for {placement} plays here. OK watches it to the end.", NotificationBoxStyle.Info,
            NotificationBoxDisplayType.PopupWindow, NotificationButtonStyle.DefaultButtonCancel, NotificationButtonStyle.DefaultButtonOk);
        if (box == null)
            End(new VideoResult(VideoEnd.Failed, "The test video does not load."));
        else
            box.ResultEvent += (_, result) => Close(result == NotificationBoxResult.Ok);

        void Close(bool isWatched)
        {
            if (!isWatched)
            {
                End(new VideoResult(VideoEnd.Cancelled));
                return;
            }

            var task = new VideoWatchedTask(placement);
            task.Answered.Add((_, paid) =>
            {
                if (paid == null)
                    capped[placement] = CommonTimeUtils.GetMidnight();
                End(paid == null ? new VideoResult(VideoEnd.Failed, "The server does not pay for it.") : new VideoResult(VideoEnd.Watched));
            });
            if (!task.Execute())
                End(new VideoResult(VideoEnd.Failed, "The server cannot be reached."));
        }

        void End(VideoResult result)
        {
            Load();
            ended(result);
        }
    }

    protected override void OnStart(Action<bool> finished)
    {
        LogUtils.Log($"Videos for a reward are not part of this build; boxes stand in for them ({test}).");
        if (test != VideoTest.Broken)
            Load();
        finished(test != VideoTest.Broken);
    }

    private void Load()
    {
        if (test == VideoTest.Slow)
            Routiner.Start(LoadSlowly());
        else
            SetAvailable(test != VideoTest.Empty);
    }

    private IEnumerator<Wait> LoadSlowly()
    {
        yield return Wait.Seconds(LoadingSeconds);
        SetAvailable(true);
    }

    private void SetAvailable(bool isAvailable)
    {
        IsVideoAvailable = isAvailable;
        AvailabilityChanged.Post(this, isAvailable);
    }
}
