namespace Solvane.Game.Store;

/// <summary>One offer of the shop, with its price. This kind sells shards; others say more about what they sell.</summary>
[LanguageKeys]
public class ShopPurchaseBaseComponent : Component
{
    private const string ExtraValueKey = "extra_value";
    private const string PassPrizesKey = "season_pass_prizes";

    [Wired] private Label productName = null!;
    [Wired] private StorePriceButton price = null!;
    [Wired] private Image? productImage;

    /// <summary>How much more this offer gives than others for the same price.</summary>
    [Wired] private Label? valueLabel;
    [Wired] private Label? extrasLabel;

    protected Purchase Purchase { get; private set; } = null!;

    protected Sale? Sale { get; private set; }

    protected StorePriceButton Price => price;

    protected Label? ValueLabel => valueLabel;

    protected Label ProductName => productName;

    /// <summary>What the pack has in the player's currency that is bought with money.</summary>
    protected string Shards => SharedCostUtils.LargeValueFormat(Purchase.GetPremiumCurrency());

    public Purchase GetPurchase() => Purchase;

    public virtual void Init(Purchase purchase, Sale? sale)
    {
        if (sale != null && sale.TargetPurchase != purchase.subtype)
            LogUtils.LogError($"Purchase subtype did not match, purchase: {purchase.subtype}, sale: {sale.subtype}");
        (Purchase, Sale) = (purchase, sale);
        productName.Text = GetProductName();
        if (valueLabel != null)
        {
            valueLabel.Text = LanguageContext.GetText(ExtraValueKey, SharedCostUtils.LargeValueFormat(purchase.ExtraValue));
            valueLabel.Transform.Parent!.Object.SetActive(purchase.ExtraValue > 0);
        }

        if (productImage != null)
            SpriteResourceUtils.SetBundleSprite(PurchaseLooks.GetPicture(purchase), productImage);
        extrasLabel?.Text =
            string.Join('\n', GetExtras(purchase, sale).Select(line => "+ " + line.NameAndQuantity)) + GetStanding(purchase);
        price.Show(purchase, sale);
    }

    /// <summary>What its name does not say.</summary>
    private static IEnumerable<RewardLine> GetExtras(Purchase purchase, Sale? sale) =>
    [
        .. PackContents.GetBonus(purchase, sale),
        .. RewardLines.Of(purchase.Reward).Order(purchase.IsSeasonPass() ? [RewardKind.Currency] : []),
        .. RewardLines.ForAllies(purchase.Reward),
        .. PackContents.GetHighRoller(purchase),
    ];

    /// <summary>A pass that is bought late also gives what was reached before.</summary>
    private static string GetStanding(Purchase purchase) =>
        purchase.IsSeasonPass() && Player.GetCurrentPlayer() is { } player && SeasonStanding.Of(player) is { } standing
            ? '\n' + LanguageContext.GetText(PassPrizesKey, standing.Reached, standing.Season.tiers.Count)
            : "";

    protected string GetProductName()
    {
        string? name = LanguageContext.GetServerLanguageEntry(Purchase.Name);
        if (string.IsNullOrEmpty(name))
            LogUtils.LogError($"entry could not be found for purchase [purchase={Purchase.Name}]");
        return name ?? "";
    }
}
