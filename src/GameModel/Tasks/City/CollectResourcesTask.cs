namespace Solvane.GameModel.Tasks;

/// <summary>Collects what a structure has produced, or everything there is.</summary>
public sealed class CollectResourcesTask(Structure? structure = null) : BaseTask
{
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player && (structure == null || HasRoom(player, structure.CurrencySet));

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer()?.Controller is not { } controller)
            return false;
        if (structure == null)
            controller.CollectAll();
        else
            controller.Collect(structure);
        return true;
    }

    protected override NetCommand CreateNetCommand() => (structure == null
        ? TaskCommand.Player(WireWords.Collect)
        : TaskCommand.Structure(WireWords.Collect).Uid(WireWords.StructureUid, structure.uniqueId)).Recoverable().Build();

    private static bool HasRoom(Player player, CurrencySet produced)
    {
        List<Currency> waiting = produced.GetCurrencies().FindAll(one => one.Quantity > 0);
        return waiting.Count > 0
            && waiting.TrueForAll(one => player.GetStorageLimit(one.subtype) - player.CurrencySet.Quantity(one.subtype) >= 1);
    }
}
