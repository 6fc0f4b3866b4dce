/*
 * Buys a quantity of an item at one of its prices, pays for it locally and tells the server.
 * Validate and OnExecute look up the template and choose between two sources for the price: the
 * item's cost overrides, which are handled here, or the template, which goes through
 * ValidateItemPurchase and ItemPurchase so that a subclass can put another way of paying in their
 * place. The goods are then used at once or added to the inventory. The server's answer, good or
 * bad, raises an event here.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Buys an item for currencies or other items.</summary>
/// <param name="itemSubtype">What is bought.</param>
/// <param name="quantity">How many.</param>
/// <param name="costIndex">Which of the item's prices is paid.</param>
/// <param name="location">Where the player bought it.</param>
/// <param name="actionType">What the inventory tells its listeners.</param>
public class BuyItemTask(string itemSubtype, int quantity, int costIndex, ActionLocation location, ActionType actionType) : BaseTask
{
    protected readonly string itemSubtype = itemSubtype;
    protected readonly int quantity = quantity;
    protected readonly int costIndex = costIndex;
    protected readonly ActionLocation location = location;
    protected readonly ActionType actionType = actionType;

    /// <summary>
    /// Buys a single piece at the first price, index 0.
    /// </summary>
    public BuyItemTask(Item item, ActionLocation location, ActionType actionType)
        : this(item.subtype, 1, 0, location, actionType)
    {
    }

    /// <summary>
    /// The number is the index of the price here, and one piece is bought.
    /// </summary>
    public BuyItemTask(string itemSubtype, int costIndex, ActionLocation location, ActionType actionType)
        : this(itemSubtype, 1, costIndex, location, actionType)
    {
    }

    public BuyItemTask(Item item, int quantity, ActionLocation location, ActionType actionType)
        : this(item.subtype, quantity, 0, location, actionType)
    {
    }

    /// <summary>
    /// Only the order of the arguments sets this apart from the overload with a price index: a 3
    /// after the location buys three pieces at price 0, while a 3 before it buys one piece at price
    /// 3.
    /// </summary>
    public BuyItemTask(string itemSubtype, ActionLocation location, int quantity, ActionType actionType)
        : this(itemSubtype, quantity, 0, location, actionType)
    {
    }

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player || quantity < 1)
            return false;
        if (FindTemplate() is not { } template)
            return false;
        var offered = (Item)template;
        // A single override is enough to set the template's prices aside: an index for which no
        // override exists is then refused, without a look at the template.
        bool isAffordable = offered.CostOverrides is { Count: > 0 }
            ? CanPay(offered.ItemCosts.At(costIndex))
            : ValidateItemPurchase(player, template);
        // A max_quantity below 1 means that there is no limit, so the player's stock is not looked
        // at.
        return isAffordable && !(template.max_quantity >= 1 && player.HasItemAtMaxQuantity(itemSubtype, template.max_quantity));
    }

    /// <summary>Whether the server may say that it is out of step without a reload.</summary>
    protected virtual bool RecoverSyncError() => false;

    protected virtual void AddAdditionalParams(TaskCommand command)
    {
    }

    /// <summary>Whether the player can pay the price from the item's template.</summary>
    protected virtual bool ValidateItemPurchase(Player player, ItemMold itemTemplate)
    {
        // The casts to uint test both ends of the range at once: -1 becomes 4294967295 and fails
        // just like an index past the end.
        if (itemTemplate.item_costs != null && (uint)costIndex < (uint)itemTemplate.item_costs.Length)
            return CanPay((ItemCosts?)itemTemplate.item_costs[costIndex]);
        LogUtils.LogWarning("Invalid cost index");
        return false;
    }

    /// <summary>Takes the price from the item's template.</summary>
    protected virtual void ItemPurchase(ItemMold itemTemplate, Player player, ActionType action, ActionLocation from, object? usingObject)
    {
        var costs = (ItemCosts?)itemTemplate.item_costs.At(costIndex);
        // The warning is for an entry that is null inside the array. Without an array the
        // comparison with null is false, and only the error below is logged.
        if (costs == null && costIndex < itemTemplate.item_costs?.Length)
            LogUtils.LogWarning($"Null item costs: {costIndex} item subtype: {itemSubtype}");
        if (costs is { costs.Count: > 0 })
            Charge(player, costs);
        else
            LogUtils.LogError("Invalid costs");
    }

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        if (FindTemplate() is not { } template)
            return true;
        var offered = (Item)template;
        // An override is charged directly, so a subclass's ItemPurchase has no say in it.
        if (offered.CostOverrides is { Count: > 0 } && offered.ItemCosts.At(costIndex) is { } overridden)
            Charge(player, overridden);
        else
            ItemPurchase(template, player, actionType, location, player);
        // Goods with auto_use go to their use actions instead of the inventory, and no Buy event
        // is raised for them.
        if (template.auto_use)
        {
            LogUtils.Log($"auto using {itemSubtype} from buy item");
            SharedItemUtils.PerformItemUseActions(player, itemSubtype, quantity);
        }
        else
        {
            // Items are used from the level of their template.
            player.Inventory.AddItem(itemSubtype, quantity, template.level, ignoreMax: true);
            Raise(ItemEventType.Buy);
        }

        // The counter's name comes from the category: two pieces of a category "gem" raise
        // items_gem_bought by 2.
        player.AdjustCounter($"items_{template.category?.subtype}_bought", quantity);
        return true;
    }

    protected override NetCommand CreateNetCommand()
    {
        TaskCommand command = TaskCommand.Player(WireWords.Buy)
            .Add(WireWords.ItemSubtype, itemSubtype)
            .Add(WireWords.Quantity, quantity)
            .Add(WireWords.ItemCostsId, costIndex);
        // Has to come before Build, so that a subclass's parameters are part of the finished
        // command.
        AddAdditionalParams(command);
        return (RecoverSyncError() ? command.Recoverable() : command).Build();
    }

    protected override void OnRequestReceived(NetCommandRequest request) => Raise(ItemEventType.BuySuccess);

    protected override void OnRequestFailed(NetCommandRequest request) => Raise(ItemEventType.BuyFailed);

    /// <summary>
    /// Logs a missing template itself, so callers only have to deal with the null.
    /// </summary>
    private ItemMold? FindTemplate()
    {
        ItemMold? template = MoldManager.Get()?.FindMold<ItemMold>(itemSubtype);
        if (template == null)
            LogUtils.LogError("Invalid item mold");
        return template;
    }

    /// <summary>
    /// A price without any costs counts as invalid, not as free. The requirements are tested once,
    /// the costs for the whole quantity.
    /// </summary>
    private bool CanPay(ItemCosts? option) =>
        option is { costs.Count: > 0 }
        && RequirementUtils.CheckRequirementsMet(option.requirements)
        && SharedCostUtils.CanAffordCosts(option.costs, quantity);

    /// <summary>
    /// Does not test the funds itself; that is left to the checks in Validate. Each cost is for one
    /// piece, so a cost of 30 with a quantity of 4 takes 120.
    /// </summary>
    private void Charge(Player player, ItemCosts option)
    {
        foreach (Cost cost in option.costs)
        {
            if (cost.IsCurrency())
            {
                player.CurrencySet.Subtract(cost.TargetSubtype, cost.Quantity * quantity, RewardSource.BuyItem);
                // Premium currency also counts towards a challenge, with the full amount spent and
                // not once per purchase.
                if (cost.TargetSubtype == SharedPlayerUtils.GetServiceNoErrors<ICostService>()?.GetPremiumCurrencySubtype())
                    player.AddChallengePoints(ChallengePoint.SpendPremiumCurrency, cost.Quantity * quantity);
            }
            else if (SharedCostUtils.IsItem(cost))
            {
                player.Inventory.Subtract(cost.TargetSubtype, (int)cost.Quantity * quantity, actionType, location, player);
            }
        }
    }

    /// <summary>
    /// The three events carry the same details of the purchase, so listeners can tell its stages
    /// apart only by the type.
    /// </summary>
    private void Raise(ItemEventType type) => SharedPlayerUtils.Raise(hub =>
        hub.InvokeItemEvent(new BuyItemEventArgs(type, itemSubtype, quantity, costIndex, location, actionType)));
}
