namespace Solvane.GameModel.Tasks;

/// <summary>Collects what a structure has produced, or everything there is.</summary>
public sealed class CollectResourcesTask(Structure? structure = null) : BaseTask
{
    /// <summary>How much has come out of the structures.</summary>
    public long Collected { get; private set; }

    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player && (structure == null || HasRoom(player, structure.CurrencySet));

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer()?.Controller is not { } controller)
            return false;
        CollectChangeSet changes = structure == null ? controller.CollectAll() : controller.Collect(structure);
        Collected = changes.GetCurrencyCollected().GetCurrencies().Sum(currency => currency.Quantity);
        return true;
    }

    protected override NetCommand CreateNetCommand() => (structure == null
        ? TaskCommand.Player(WireWords.Collect)
        : TaskCommand.Structure(WireWords.Collect).Uid(WireWords.StructureUid, structure.uniqueId)).Recoverable().Build();

    /// <summary>
    /// Raiders may have been there first, or a reward has filled the storage. Then the challenges count too much here, and the
    /// structures are not as they were left.
    /// </summary>
    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (request.Answer.Get(WireWords.Quantity) is { } quantity && quantity.GetLong() != Collected)
            Reconciler.Current?.Expect();
    }

    private static bool HasRoom(Player player, CurrencySet produced)
    {
        List<Currency> waiting = produced.GetCurrencies().FindAll(currency => currency.Quantity > 0);
        return waiting.Count > 0
            && waiting.TrueForAll(one => player.GetStorageLimit(one.subtype) - player.CurrencySet.Quantity(one.subtype) >= 1);
    }
}
