namespace Solvane.Game.Store;

/// <summary>Thanks for a purchase, and shows all that it has brought.</summary>
[LanguageKeys]
public sealed class ShopPurchaseCompletePanel : WindowPanel
{
    private const string PurchasedKey = "purchased_header";
    private const string ClaimedKey = "claimed_header";
    private const string ShelteredKey = "purchased_troops_sheltered";
    private const string AtHomeKey = "purchased_troops_home";
    private const string SharedKey = "purchased_caches_shared";
    private const string PassKey = "season_pass_standing";
    private const string PassPrizesKey = "season_pass_prizes";

    [Wired] private Label itemName = null!;
    [Wired] private Image rewardImage = null!;
    [Wired] private UIRect spawnableArea = null!;
    [Wired] private RewardItemPanel entryTemplate = null!;
    [Wired] private ScrollView scrollingPanel = null!;
    [Wired] private Label placeNote = null!;

    private readonly RowList<RewardItemPanel, RewardLine> entries = new();
    private bool isPass;

    public ShopPurchaseCompletePanel() => this.Follow(hub => hub.BattlePassEvent, ShowPass);

    /// <summary>Opens it for a pack that was paid for elsewhere; false when there is nowhere to show it.</summary>
    public static bool ShowClaimed(Purchase purchase) => UIController.Show<ShopPurchaseCompletePanel>(
        window => window.Init(purchase, sale: null, isPurchase: false), PanelType.Popup, animate: false);

    /// <summary>
    /// Opens it for a purchase at once, or after the thanks for another one: at the start of the game several may arrive together.
    /// </summary>
    public static void Thank(Purchase purchase, Sale? sale)
    {
        if (UIController.Window<ShopPurchaseCompletePanel>() is not { } window)
            return;
        // Some of what it brings can only be told until the player has it.
        List<RewardLine> lines = GetLines(purchase, sale);
        if (ActivityManager.GetActivityManager().GetActivity()?.GetPanelData(window) == null)
            Show();
        else
            ActivityQueue.ShowActivityQueued(Show);

        bool Show()
        {
            window.Fill(purchase, lines, isPurchase: true);
            ActivityManager.Show(window, PanelType.Popup, false);
            return true;
        }
    }

    /// <param name="purchase">What was bought.</param>
    /// <param name="sale">The sale that it was in, if any.</param>
    /// <param name="isPurchase">False for what was only claimed.</param>
    public void Init(Purchase purchase, Sale? sale, bool isPurchase) => Fill(purchase, GetLines(purchase, sale), isPurchase);

    protected override void HandleEnabled() => scrollingPanel.ResetVertical(1);

    private static List<RewardLine> GetLines(Purchase purchase, Sale? sale)
    {
        RewardLines goods = RewardLines.Of(purchase.Reward);
        return
        [
            .. PackContents.GetBonus(purchase, sale), .. PackContents.GetHighRoller(purchase),
            .. goods.Order(RewardKind.Currency, RewardKind.Unit, RewardKind.Item, RewardKind.Buff, RewardKind.HeroXp),
            .. PackContents.GetDaily(purchase),
            .. RewardLines.ForAllies(purchase.Reward),
        ];
    }

    private void Fill(Purchase purchase, List<RewardLine> lines, bool isPurchase)
    {
        itemName.Text = LanguageContext.GetText(isPurchase ? PurchasedKey : ClaimedKey,
            LanguageContext.GetServerLanguageEntry(purchase.Name) ?? "");
        SpriteResourceUtils.SetBundleSprite(PurchaseLooks.GetPicture(purchase), rewardImage);
        entries.Fill(spawnableArea, entryTemplate, lines, (row, line) => row.Init(line));
        string?[] places = [FindTroops(purchase.Reward?.units ?? []),
            lines.Exists(line => line.Kind == RewardKind.Cache) ? SharedKey : null];
        placeNote.Text = string.Join(' ', places.OfType<string>().Select(static key => LanguageContext.GetText(key)));
        isPass = purchase.IsSeasonPass();
        ShowPass();
    }

    /// <summary>
    /// What a pass is bought for only comes when its season ends. It arrives a moment after its purchase was told, and one that was
    /// paid for in the last seconds of a season does not hold for the next.
    /// </summary>
    private void ShowPass()
    {
        if (isPass && Player.GetCurrentPlayer() is { } player && SeasonStanding.Of(player) is { HasPass: true } standing)
        {
            placeNote.Text = LanguageContext.GetText(
                PassKey, LanguageContext.GetText(PassPrizesKey, standing.Reached, standing.Season.tiers.Count),
                TimeUtils.GetTimeDurationText(standing.Season.EndTime - TimerManager.GetServerTimeSeconds()));
        }
    }

    /// <summary>Where they have gone; null without any.</summary>
    private static string? FindTroops(List<Unit> troops)
    {
        string? shelter = SharedPlayerUtils.GetService<IStructureService>()?.GetShelterSubtype();
        return troops.Count == 0 ? null
            : troops.TrueForAll(one => one.IsDefenseUnit())
                || Player.GetCurrentHome()?.GetStructureByBuildingSubtype(shelter) == null ? AtHomeKey
            : ShelteredKey;
    }

    private void OnOkClick() => ActivityManager.Back();
}
