namespace Solvane.Game.Items;

/// <summary>An item of the store: to buy, and to use at once.</summary>
public sealed class ScrollElementShopExpanded : UsableItemRow
{
    private const float RoomAboveButtons = 72;

    [Wired] private Label itemDescription = null!;

    protected override ActionLocation Location => ActionLocation.Shop;

    /// <summary>Sells for the item's one currency, or for the premium one.</summary>
    /// <param name="item">What is sold.</param>
    /// <param name="isEffectShown">The window around it shows what it changes.</param>
    public void Init(Item item, bool isEffectShown = false)
    {
        IsEffectShown = isEffectShown;
        Init(item, item.GetCurrencyCosts() is [var only] ? CurrencyTypeConverter.Get(only.TargetSubtype) : CurrencyType.Shards);
    }

    public new void Init(Item item, CurrencyType currency)
    {
        base.Init(item, currency);
        itemDescription.Text = item.contains.Count > 0
            ? RewardLines.InWords(RewardLines.Of(Reward.Create(null, item.contains)))
            : ItemDetailsPanel.Describe(item) ?? "";
        // The third line is where chests of chance have their buttons.
        if (IsLootBox)
            itemDescription.UIRect!.SetSize(Axis.Vertical, RoomAboveButtons);
    }
}
