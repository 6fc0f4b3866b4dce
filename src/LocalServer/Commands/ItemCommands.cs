namespace Solvane.LocalServer.Commands;

/// <summary>Speeds up the work on a structure.</summary>
public sealed class StructureItem : PlayerCommand
{
    public override string Path => CommandInterface.Structure + WireWords.Item;

    protected override ServerReply Handle(CommandCall call, Player player) => SpeedUp(call, FindStructure(call, player));
}

/// <summary>Speeds up a research.</summary>
public sealed class ResearchItem : PlayerCommand
{
    public override string Path => CommandInterface.Research + WireWords.Item;

    protected override ServerReply Handle(CommandCall call, Player player) => SpeedUp(call, FindResearch(call, player));
}

/// <summary>Buys items.</summary>
public sealed class PlayerBuy : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.Buy;

    protected override ServerReply Handle(CommandCall call, Player player) => Do(new BuyItemTask(
        call.Parameters.Text(WireWords.ItemSubtype),
        call.Parameters.Int(WireWords.Quantity),
        call.Parameters.Int(WireWords.ItemCostsId),
        ActionLocation.Shop,
        ActionType.Buy));
}

/// <summary>Speeds up a city's training or healing.</summary>
public sealed class CityItem : PlayerCommand
{
    public override string Path => CommandInterface.City + WireWords.Item;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        City city = FindCity(call, player);
        ProductionQueue? queue = city.GetProductionQueue(call.Parameters.Text(WireWords.ProductionQueueSubtype));
        return SpeedUp(call, Known(queue, "production queue"));
    }
}

/// <summary>Uses items whose effect is on the player as a whole, and draws what they hold by chance.</summary>
public sealed class PlayerItem : PlayerCommand
{
    /// <summary>Begins the name of an item that brings new missions of a category.</summary>
    private const string NewMissions = "new_missions_";

    public override string Path => CommandInterface.Player + WireWords.Item;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        int quantity = ReadQuantity(call);
        Item item = Known(player.Inventory.Get(call.Parameters.Text(WireWords.ItemSubtype), 0), "item");
        RandomRewardMold[] chances = item.containsRandom ?? [];
        if (item.subtype.StartsWith(NewMissions, StringComparison.Ordinal))
            MissionBoard.Offer(player, item.subtype[NewMissions.Length..]);
        return Do(
            new UsePlayerItemTaskSLV(item, ActionType.Default, ActionLocation.Inventory, quantity),
            () => chances.Length == 0 ? JsonData.NewObject() : new JsonData { [WireWords.Rewards] = Luck.Draw(chances, quantity) });
    }
}
