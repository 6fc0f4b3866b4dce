namespace Solvane.GameModel.Tasks;

/// <summary>Trains troops, or builds defences.</summary>
/// <param name="structure">Where they are made.</param>
/// <param name="unitSubtype">What is made.</param>
/// <param name="quantity">How many.</param>
/// <param name="instant">Whether premium currency pays.</param>
/// <param name="location">Where the player ordered it.</param>
/// <param name="timeSkip">Whether premium currency pays for missing resources alone, while the time runs.</param>
public sealed class ProduceUnitTask(
    Structure structure,
    string unitSubtype,
    long quantity,
    bool instant = false,
    ActionLocation location = ActionLocation.Structure,
    bool timeSkip = false)
    : BaseTask
{
    public const string InstantProduceCommand = "instant_produce_multi";
    public const string ProduceCommand = "produce_multi";

    private readonly Unit? unit = Unit.Create(unitSubtype, Player.GetCurrentPlayer()?.UniqueId ?? 0, quantity);
    private long premiumCosts;
    private List<Cost> costs = [];

    private ProductionQueue? Queue => structure.City?.GetProductionQueue(structure.ProductionQueue);

    // The rules of production weigh an order against an empty wall; here counts what stands on it and what is being built.
    private bool FitsOnWall =>
        structure.GetFreeDefencesCapacity() is not { } free || quantity <= free - (Queue?.CalculateUnitCount() ?? 0);

    public override bool Validate() =>
        unit != null
        && SharedUnitUtils.ValidateProduction(
            structure, unit, quantity, quantity, instant, playSounds: true, timeSkip)
            == UnitValidationResult.Success
        && (!unit.IsDefenseUnit() || FitsOnWall);

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player || Queue is not { } queue
            || SharedPlayerUtils.GetServiceNoErrors<ICostService>() == null)
            return false;
        List<Cost>? price = unit!.GetProductionCosts(hospital: false);
        if (!instant)
        {
            costs = SharedUpgradeUtils.DeductCosts(player, price, ActionType.ProduceUnits, location, unit, 1);
            queue.Add(unit!);
            return true;
        }

        premiumCosts = unit!.GetPremiumCosts(hospital: false, quantity, includeTime: !timeSkip);
        costs = [SharedUpgradeUtils.TakePremium(player, premiumCosts)!];
        SharedUpgradeUtils.TakeCostsUntilEmpty(price, player, ActionType.ProduceUnits, location, unit, costs);
        if (timeSkip)
            queue.Add(unit!);
        else
            queue.InstantProduce(unit!, fireEvent: true);
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Structure(instant ? InstantProduceCommand : ProduceCommand)
        .Uid(WireWords.StructureUid, structure.uniqueId)
        .Add(WireWords.UnitSubtypes, unitSubtype)
        .Add(WireWords.UnitQuantities, quantity)
        .Flag(WireWords.SkipTime, timeSkip)
        .Optional(WireWords.PremiumCosts, premiumCosts, instant)
        .Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        long time = Queue?.GetTotalProductionTime() ?? 0;
        SharedPlayerUtils.Raise(hub => hub.InvokeUnitEvent(new UnitProductionConfirmedEventArgs(unit!, quantity, time, instant, costs)));
    }

    protected override void OnRequestFailed(NetCommandRequest request) => UseBoostItemTask.Withdraw(Queue, [unit!]);
}
