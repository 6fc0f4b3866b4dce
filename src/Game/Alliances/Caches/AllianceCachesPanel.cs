/*
 * Lists the player's caches beside the alliance's cache level, its experience and the button that
 * collects many at once. Enabling the window requests the experience and fills the rows; disabling
 * it clears them. Events then steer it: changes to the caches rebuild the rows through Refresh, a
 * change of experience renews only the figures through UpdateDisplays, and a claim response goes
 * to AllianceCacheRewardsPanel. Refresh ends in UpdateDisplays, so figures and rows are renewed
 * together.
 */
namespace Solvane.Game.Alliances;

/// <summary>The caches that allies have shared with the player, and how far the alliance has come with all that were opened.</summary>
[LanguageKeys]
public sealed class AllianceCachesPanel : WindowPanel
{
    private const string CachesToCollect = "caches_to_collect";
    private const string AllianceCacheLevel = "alliance_cache_level";
    private const string CollectText = "collect_text";

    [Wired] private Label allianceCacheXp = null!;
    [Wired] private Label cachesToCollect = null!;
    [Wired] private Label allianceCacheLevelLabel = null!;
    [Wired] private Label collectButtonText = null!;
    [Wired] private Slider cacheExperienceBar = null!;
    [Wired] private Button cacheCollectAllButton = null!;
    [Wired] private AlliancePanel alliancePanel = null!;
    [Wired] private AllianceCachePanel cacheTemplate = null!;
    [Wired] private UIRect cacheScrollview = null!;
    [Wired] private SceneObject noCachesNote = null!;

    private readonly RowList<AllianceCachePanel, Cache> rows = new();

    public AllianceCachesPanel()
    {
        this.CloseWithoutAlliance();
        this.Listen(hub => hub.AllianceEvent, (_, args) => OnAllianceEvent(args));
    }

    public override bool BlockInput => true;

    private static int CollectableCount => Player.GetCurrentPlayer()?.GetClaimableCaches() ?? 0;

    /// <summary>
    /// What one press collects: with a limit of 10 and 25 claimable caches it is 10, with 4
    /// claimable it is 4. The button text and the task both use this number.
    /// </summary>
    private static int CollectableNow => Math.Min(SharedPlayerUtils.GetRandomRewardItemLimit(), CollectableCount);

    /// <summary>What can be opened comes first, the latest above all.</summary>
    public static IEnumerable<Cache> Sort(IEnumerable<Cache> caches) =>
        caches.OrderBy(one => one.IsExpired()).ThenByDescending(one => one.CreatedTime);

    protected override void HandleEnabled()
    {
        if (Player.GetCurrentPlayer()?.HasAlliance() != true)
            return;
        new AllianceLoadCacheXPTask().Execute();
        Refresh();
    }

    protected override void HandleDisabled() => rows.Clear();

    private void OnAllianceEvent(AllianceEventArgs args)
    {
        // The response carries the rewards and leaves the rows alone; they are rebuilt by the
        // cache events further down. Event types without a case here change nothing.
        switch (args)
        {
            case AllianceCacheCollectResultEventArgs { EventType: AllianceEventType.ClaimCacheResponse } collected:
                ShowRewards(collected);
                break;
            case { EventType: AllianceEventType.CacheXpChanged }:
                UpdateDisplays();
                break;
            case { EventType: AllianceEventType.CacheClaim or AllianceEventType.ClaimCaches or AllianceEventType.CacheReceived
                or AllianceEventType.CacheDismissed or AllianceEventType.CachesDismissed }:
                Refresh();
                break;
        }
    }

    private void Refresh()
    {
        rows.EmptyNote = noCachesNote;
        // Sort is lazy, so ToArray fixes the order and content before the rows are filled from it.
        rows.Fill(cacheScrollview, cacheTemplate, Sort(Player.GetCurrentPlayer()?.caches ?? []).ToArray(), (row, cache) =>
        {
            row.SetCache(cache);
            // The row has already switched its own buttons, so only the totals need renewing. It
            // keeps its place among the unexpired ones until the next Refresh sorts again.
            row.RanOut.Add(UpdateDisplays);
        });
        UpdateDisplays();
    }

    private void UpdateDisplays()
    {
        if (Player.GetCurrentPlayer()?.NetworkAlliance is not { } alliance)
        {
            LogUtils.LogWarning("Alliance is null");
            return;
        }

        allianceCacheLevelLabel.Text = LanguageContext.GetText(AllianceCacheLevel,
            $"<color=#FFFFFFFF>{alliance.GetAllianceCacheLevel()}</color>");
        // Null means there is no further level: the text is emptied and the bar is drawn full as 1
        // of 1. Otherwise 300 experience towards 500 sets the bar to 300 with a maximum of 500.
        AllianceCacheLevel? next = alliance.GetNextAllianceCacheLevel();
        allianceCacheXp.Text = next == null ? ""
            : $"{TextUtils.DisplayShortenedValue(alliance.CacheXp)} / {TextUtils.DisplayShortenedValue(next.XpRequired)}";
        cacheExperienceBar.Max = next?.XpRequired ?? 1;
        cacheExperienceBar.SetSilently(next == null ? 1 : alliance.CacheXp);
        cachesToCollect.Text = LanguageContext.GetText(CachesToCollect, $"<color=#9AD5FEFF>{CollectableCount}</color>");
        collectButtonText.Text = $"{LanguageContext.GetText(CollectText)} {CollectableNow}";
        // The button is also disabled while the list is unknown, even if the count shown beside it
        // is above zero.
        ButtonUtils.ChangeButtonType(
            CollectableCount < 1 || CacheRefreshTask.IsListUnknown ? ButtonType.Disabled : ButtonType.PrimaryActive, cacheCollectAllButton);
        alliancePanel.UpdateNotifications();
    }

    private void OnCollectAllClick()
    {
        // The count is read anew at the click, since caches may have expired after the button was
        // drawn.
        if (CollectableNow > 0)
            AllianceCacheRewardsPanel.Claim(this, new AllianceClaimCachesTaskSLV(CollectableNow));
    }

    private void OnLevelHelpClick() => UIController.Show<AllianceCacheLevelHelpPanel>(type: PanelType.Popup);

    private static void ShowRewards(AllianceCacheCollectResultEventArgs collected)
    {
        if (UIController.Window<AllianceCacheRewardsPanel>() is not { } popup)
            return;
        // An answer without rewards closes the popup, which may still be showing its loading state
        // from Claim.
        if (collected.HasRewards)
            popup.SetRewards(collected.result!);
        else
            popup.CloseAlone();
        // A single task covers the expired caches, and it is sent only if the list holds at least
        // one.
        if (Player.GetCurrentPlayer()?.caches.Exists(cache => cache.IsExpired()) == true)
            new AllianceDismissCachesTask().Execute();
    }
}
