/*
 * Draws one cache of the list and turns its buttons into server tasks. SetCache stores the cache
 * and fills the texts, then ShowExpiry chooses between collecting and dismissing and starts the
 * countdown where there is one. When that ends, OnExpired runs ShowExpiry again and raises RanOut
 * for whoever listens to the row. The click handlers and ShowExpiry read Cache, so SetCache has to
 * come before them.
 */
namespace Solvane.Game.Alliances;

/// <summary>A cache, who it comes from, and how long it waits.</summary>
[LanguageKeys]
public sealed class AllianceCachePanel : Component
{
    private const string ExpireTimeRemaining = "alliance_cache_expire_time_remaining";
    private const string Expired = "alliance_cache_expired";
    private const string SeveralGivers = "alliance_cache_several_givers";

    /// <summary>Of a stack from several allies, nobody knows whose cache is left.</summary>
    private const string OneGiver = "alliance_cache_one_giver";
    private const string PossibleReward = "cache_possible_reward";

    [Wired] private Image allianceCacheImage = null!;
    [Wired] private Label cacheNameText = null!;
    [Wired] private Label sourcePlayerNameText = null!;
    [Wired] private Label expiresTimeText = null!;
    [Wired] private Button collectButton = null!;
    [Wired] private Button dismissButton = null!;

    private readonly Countdown countdown;

    public AllianceCachePanel() => countdown = new Countdown(this, "ExpireTimeUpdateTimer")
    {
        Format = seconds =>
            LanguageContext.GetText(ExpireTimeRemaining, $"<color=#9AD5FEFF>{TimeUtils.GetTimeDurationText(seconds)}</color>"),
    };

    public Cache Cache { get; private set; } = null!;

    /// <summary>Raised when the cache cannot be opened any more.</summary>
    public Signal RanOut { get; } = new();

    public void SetCache(Cache cache)
    {
        Cache = cache;
        string name = LanguageContext.GetServerLanguageEntry(cache.Name) ?? "";
        cacheNameText.Text = cache.Quantity > 1 ? $"{name} x {cache.Quantity}" : name;
        // An empty giver name falls back to a general text: a stack of 3 gets SeveralGivers, a
        // single cache OneGiver.
        sourcePlayerNameText.Text = cache.SourcePlayerName.Length > 0 ? PlayerTexts.GetName(cache.SourcePlayerName)
            : LanguageContext.GetText(cache.Quantity > 1 ? SeveralGivers : OneGiver);
        SpriteResourceUtils.SetBundleSprite(SpriteUtils.GetCacheSpriteName(cache.subtype), allianceCacheImage);
        ShowExpiry();
    }

    private void ShowExpiry()
    {
        bool isExpired = Cache.IsExpired();
        collectButton.Object.SetActive(!isExpired);
        dismissButton.Object.SetActive(isExpired);
        // Both buttons lock while the list is unknown, because FindId takes the cache's position
        // in that list as its id. The state is read only when ShowExpiry runs.
        collectButton.Interactable = dismissButton.Interactable = !CacheRefreshTask.IsListUnknown;
        expiresTimeText.Colour = isExpired ? TextUtils.redOrangeColor : Colour.White;
        // The order matters: a cache with Duration 0 that has not expired shows a dash and starts
        // no countdown.
        if (isExpired)
            expiresTimeText.Text = LanguageContext.GetText(Expired);
        else if (Cache.Duration == 0)
            expiresTimeText.Text = "-";
        else
            countdown.Start(Cache.TimeRemaining, () => Cache.Duration, expiresTimeText, null, OnExpired);
    }

    private void OnExpired()
    {
        // The row swaps its buttons and text first, so listeners of RanOut find it already showing
        // the expired state.
        ShowExpiry();
        RanOut.Raise();
    }

    private void OnCollectClick()
    {
        // Position 0 is a valid id and passes this test; only null stops the claim. The quantity
        // is capped: with a limit of 10, a stack of 25 opens 10 and a stack of 4 opens 4.
        if (FindId() is { } id)
            AllianceCacheRewardsPanel.Claim(this,
                new AllianceCacheTask(Cache, id, Math.Min(SharedPlayerUtils.GetRandomRewardItemLimit(), Cache.Quantity)));
    }

    private void OnDismissClick()
    {
        if (FindId() is { } id)
            this.Try(new AllianceCacheTask(Cache, id, AllianceCacheTask.CacheTaskType.Dismiss));
    }

    /// <summary>The server knows a cache by its place in the player's list. One that is gone from there is not asked for.</summary>
    private int? FindId() => Player.GetCurrentPlayer()?.caches.IndexOf(Cache) is { } index and >= 0 ? index : null;

    private void OnContentsClick()
    {
        RandomRewardMold?[] contents = [.. Cache.rewards.Select(lazy => lazy.GetMold())];
        // One mold that is found is enough to open the window. The array is handed over whole, so
        // it can still hold nulls.
        if (!contents.Any(one => one != null))
            return;
        UIController.Show<LootBoxPercentageInformationPanel>(
            window => window.Init(LanguageContext.GetText(PossibleReward), contents), PanelType.Popup);
    }
}
