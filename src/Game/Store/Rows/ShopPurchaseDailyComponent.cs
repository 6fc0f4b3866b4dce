/*
 * Shows a daily pack with either its price or a clock. RefreshTimer runs every second while the
 * row is enabled and chooses between the two; if the offer is outdated, it also asks the server
 * for new ones, at intervals held by patience.
 */
namespace Solvane.Game.Store;

/// <summary>A small pack that can be had once a day.</summary>
public sealed class ShopPurchaseDailyComponent : ShopPurchaseBaseComponent
{
    /// <summary>Seconds until the server is asked again for an offer that it did not send.</summary>
    private const int Patience = 10;

    private static readonly Dictionary<string, Colour> colours = new()
    {
        ["daily_offer_tier1_bundle"] = new Colour(0.968f, 0.686f, 0.588f),
        ["daily_offer_tier2_bundle"] = new Colour(0.824f, 1, 0.984f),
        ["daily_offer_tier3_bundle"] = new Colour(0.969f, 0.875f, 0.588f),
    };

    [Wired] private Label shardsText = null!;
    [Wired] private UIRect listObject = null!;
    [Wired] private RewardItemPanel itemRowComponent = null!;
    [Wired] private UIRect timerContainer = null!;
    [Wired] private Label countdownTimerText = null!;

    private readonly RowList<RewardItemPanel, RewardLine> entries = new();
    /// <summary>
    /// Ticks left before the next request, counted down only while the offer is outdated.
    /// </summary>
    private int patience;

    public override void Init(Purchase purchase, Sale? sale)
    {
        base.Init(purchase, sale);
        if (colours.TryGetValue(purchase.subtype, out Colour colour))
            ProductName.Colour = colour;
        shardsText.Text = Shards;
        // Premium currency is left out of the list because shardsText already shows it.
        entries.Fill(
            listObject, itemRowComponent, PackContents.GetAll(purchase, sale).Where(line => line.Source is not Currency { Premium: true }),
            (row, line) => row.Init(line));
        // Lets a newly shown offer that is already outdated be asked for at once.
        patience = 0;
        RefreshTimer();
    }

    protected override void HandleEnabled() => this.EachSecond(nameof(RefreshTimer), RefreshTimer, beginsNow: true);

    protected override void HandleDisabled() => Cancel(nameof(RefreshTimer));

    private void RefreshTimer()
    {
        if (Purchase == null)
            return;
        bool isOutdated = Sale != null && ShopOffers.IsOutdated(Sale);
        long wait = Sale == null ? 0 : ShopOffers.GetDailyWait(Sale);
        // The price needs both no wait and a current offer; without a sale both hold, so it is
        // shown.
        Price.Object.SetActive(wait == 0 && !isOutdated);
        timerContainer.Object.SetActive(wait > 0 || isOutdated);
        countdownTimerText.Text = TimeUtils.GetClockText(wait);
        // At 0 the request goes out and patience becomes 10; the next ten ticks only count down,
        // and the eleventh asks again.
        if (isOutdated && patience-- <= 0)
            RefreshSale();
    }

    /// <summary>The shop shows its rows anew when the offer has come.</summary>
    private void RefreshSale()
    {
        patience = Patience;
        PlayerUpdateSalesTask.CreateDailyOffersTask().Execute();
    }

    private void ViewInfo() => UIController.Window<ShopPanel>()?.ViewBundle(Purchase, Sale);
}
