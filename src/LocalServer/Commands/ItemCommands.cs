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
