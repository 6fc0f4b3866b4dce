namespace Solvane.Game.GameScenes;

/// <summary>Shows how far the loading has come, with a tip for the time until then.</summary>
public sealed class DisplayLoadProgress : Component
{
    private const float BarSeconds = 0.4f;

    /// <summary>The last tip is for players who have been here for a while.</summary>
    private const int TipCount = 12;

    /// <summary>After so long without any progress, the player is told that the game is still at it.</summary>
    private const float PatienceSeconds = 10;
    private const string TellCall = nameof(TellOfDelay);

    private static readonly HashSet<LoadingState> waitForAnswers =
        [LoadingState.Version, LoadingState.Config, LoadingState.Connect, LoadingState.LoadGameData];

    [Wired] private Label statusText = null!;
    [Wired] private Label tipText = null!;
    [Wired] private Label versionText = null!;
    [Wired] private Slider progressBar = null!;

    private readonly string tipTag = $"tip_text_{Chance.Int(1, TipCount + 1)}";
    private readonly string[] loadingTags = [.. Enum.GetValues<LoadingState>().Select((_, index) => $"loading_text_{index + 1}")];
    private LoadingState state;
    private bool showProgress;
    private bool isSlow;

    public DisplayLoadProgress()
    {
        Chance.Shuffle(loadingTags);
        this.WhenLanguageChanges(Refresh);
    }

    /// <summary>Lets the bar follow the loading.</summary>
    public void SetShowProgress(bool show)
    {
        showProgress = show;
        Refresh();
    }

    public void UpdateProgress(LoadingState newState)
    {
        // Another attempt at the same step is no news to who waits for it.
        if (isSlow && newState == state)
            return;
        (state, isSlow) = (newState, false);
        Cancel(TellCall);
        if (waitForAnswers.Contains(state))
            Schedule(TellCall, PatienceSeconds, TellOfDelay);
        Refresh();
    }

    protected override void HandleStarted()
    {
        CoreGameSession.Current?.GetLoadingManager()?.LoadingStateChanged.Add(OnLoadingStateChanged);
        ServerType server = GameBuildInfo.serverEnvironment.GetServerType();
        versionText.Text = "v" + GameBuildInfo.buildVersion + (server == ServerType.Live ? "" : $" - {server}");
        Refresh();
    }

    private void OnLoadingStateChanged(object? sender, LoadingStateEvent args) => UpdateProgress(args.loadingState);

    private void TellOfDelay()
    {
        isSlow = true;
        Refresh();
    }

    private void Refresh()
    {
        tipText.Text = LanguageContext.GetText(tipTag);
        statusText.Text = isSlow ? LanguageContext.GetText("loading_slow") : LanguageContext.GetText(loadingTags[(int)state]);
        if (showProgress)
            progressBar.ValueTo(LoadingManager.ShareDone(state), BarSeconds).Eased(Ease.OutQuad);
    }
}
