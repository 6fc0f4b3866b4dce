namespace Solvane.Game.Alliances;

/// <summary>What was in the caches that the player has opened.</summary>
public sealed class AllianceCacheRewardsPanel : WindowPanel
{
    [Wired] private UIRect rewardList = null!;
    [Wired] private BundleContentsComponent entryTemplate = null!;
    [Wired] private SceneObject loadingSwirl = null!;
    [Wired] private SceneObject mainPanel = null!;

    /// <summary>After so many seconds the player need not wait here any more. The answer opens the window again.</summary>
    [Wired] private float failedLoadTimeout = 5;

    private readonly RowList<BundleContentsComponent, RewardLine> entries = new();

    /// <summary>Answers to several orders may come one right after the other, and the player has to see them all.</summary>
    private readonly List<Reward> unseen = [];
    private bool isLoading;

    // The window of the caches closes then, and cannot hand the answer over any more.
    public AllianceCacheRewardsPanel() => this.CloseWithoutAlliance(() => isLoading);

    public override bool BlockInput => true;

    public override bool PreventManualClose => false;

    /// <summary>Opens caches, and shows that the server draws what is in them. The window of the caches hands over its answer.</summary>
    public static void Claim(Component owner, BaseTask task)
    {
        if (UIController.Window<AllianceCacheRewardsPanel>() is not { isLoading: false } window)
            return;
        task.RequestFailedEvent.Add((_, _) => window.GiveUp());
        if (!owner.Try(task))
            return;
        window.Init();
        ActivityManager.Show(window, PanelType.Popup, true);
    }

    public void Init()
    {
        isLoading = true;
        entries.Clear();
        ShowState();
    }

    public void SetRewards(CacheCollectResult result)
    {
        isLoading = false;
        unseen.AddRange(result.rewards);
        entries.Fill(
            rewardList, entryTemplate, Merge(unseen),
            (row, line) => row.Init(line.Name, "x " + SharedCostUtils.LargeValueFormat(line.Quantity), line.SpriteName));
        ShowState();
        if (!ActivityManager.IsCurrentPanelActive(this))
            ActivityManager.Show(this, PanelType.Popup, true);
    }

    public override void OnPanelActivityRemove()
    {
        isLoading = false;
        unseen.Clear();
    }

    protected override void HandleEnabled()
    {
        if (isLoading)
            Schedule(nameof(GiveUp), failedLoadTimeout, GiveUp);
    }

    protected override void HandleDisabled() => Cancel(nameof(GiveUp));

    /// <summary>Items, then currencies; what was drawn several times in one line.</summary>
    internal static IEnumerable<RewardLine> Merge(IEnumerable<Reward> rewards) => rewards
        .SelectMany(reward => RewardLines.Of(reward).Order(RewardKind.Item, RewardKind.Currency))
        .GroupBy(line => (line.Kind, line.Source?.subtype))
        .OrderBy(same => same.Key.Kind != RewardKind.Item)
        .Select(same => same.First() with { Quantity = same.Sum(line => line.Quantity) });

    private void ShowState()
    {
        loadingSwirl.SetActive(isLoading);
        mainPanel.SetActive(!isLoading);
    }

    private void GiveUp()
    {
        if (!isLoading || this.IsGone())
            return;
        isLoading = false;
        CloseAlone();
    }

    private void OnOkayClick() => ActivityManager.Back(false);
}
