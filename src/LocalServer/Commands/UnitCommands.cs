/*
 * Handles troops from training and healing to hiding in the shelter and giving them up. The
 * commands find the structure or city, read the units from the call and compare them with what the
 * player has or may do before a task is made. StructureInstantProduce shares the whole course of
 * StructureProduce and differs only in its path and in IsInstant.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Trains troops, or heals them where the structure is a medical bay.</summary>
public class StructureProduce : PlayerCommand
{
    public override string Path => CommandInterface.Structure + ProduceUnitTask.ProduceCommand;

    /// <summary>
    /// Goes into the decision whether time is skipped as well as into the task itself, so
    /// overriding it changes both the price and the work.
    /// </summary>
    protected virtual bool IsInstant => false;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure structure = FindStructure(call, player);
        List<Unit> units = ReadUnits(call, player);
        bool skipTime = SkipsTime(call, IsInstant);
        var ledger = new CurrencyTransaction(player.CurrencySet);
        // The price is summed over all units and checked before either task is made. Where time is
        // skipped, includeTime is false and the sum is asked for without it.
        CheckPrice(call, WireWords.PremiumCosts,
            units.Sum(unit => unit.GetPremiumCosts(ledger, structure.IsHospital(), unit.Quantity, includeTime: !skipTime)));
        if (structure.IsHospital())
            return Do(new HealUnitTask(structure, units, IsInstant, timeSkip: skipTime));
        // A medical bay has returned by now and may heal several kinds together. Here an empty
        // list is refused just like one with two kinds.
        if (units is not [var unit])
            throw new RefusedException(Error.SecurityLimit, "Troops are trained one kind at a time.");
        // The more at once, the less premium currency each one costs.
        return structure.City?.GetProductionQueue(structure.ProductionQueue) is { } queue
            && unit.Quantity <= structure.City.CalculateProductionCapacity(queue)
            ? Do(new ProduceUnitTask(structure, unit.subtype, unit.Quantity, IsInstant, timeSkip: skipTime))
            : OutOfStep("Not so many troops are trained at once.");
    }
}

/// <summary>Pays premium currency for troops.</summary>
public sealed class StructureInstantProduce : StructureProduce
{
    public override string Path => CommandInterface.Structure + ProduceUnitTask.InstantProduceCommand;

    protected override bool IsInstant => true;
}

/// <summary>Hides troops in the shelter.</summary>
public sealed class StructureShelter : PlayerCommand
{
    public override string Path => CommandInterface.Structure + WireWords.Shelter;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure shelter = FindStructure(call, player);
        List<Unit> units = ReadUnits(call, player);
        // Defences stay where they are: hidden, they would make room on the walls for more.
        bool isAtHome = units.TrueForAll(
            unit => !unit.IsDefenseUnit() && player.GetHome()!.GetUnitCountByUnit(unit.subtype) >= unit.Quantity);
        // The capacity is asked for only if the structure is a shelter. All kinds count together:
        // with room for 100, 60 and 40 fit, but 60 and 41 do not.
        bool hasRoom = shelter.IsShelter() && units.GetTotalCount() <= shelter.GetFreeUnitCapacity(player);
        return isAtHome && hasRoom
            ? Do(new ShelterUnitTask(shelter, units))
            : OutOfStep("Not so many troops are at home, or fit into the shelter.");
    }
}

/// <summary>Calls troops out of the shelter.</summary>
public sealed class StructureUnshelter : PlayerCommand
{
    public override string Path => CommandInterface.Structure + WireWords.Unshelter;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure shelter = FindStructure(call, player);
        List<Unit> units = ReadUnits(call, player);
        // Each kind is compared with its own count: with 30 of a kind inside, a call for 31 is
        // refused, however many others there are.
        return shelter.IsShelter() && units.TrueForAll(unit => shelter.units.GetCount(unit.subtype) >= unit.Quantity)
            ? Do(new UnshelterUnitTask(shelter, units))
            : OutOfStep("Not so many troops are in the shelter.");
    }
}

/// <summary>Gives troops up for a part of what they cost.</summary>
public sealed class CityDiscard : PlayerCommand
{
    public override string Path => CommandInterface.City + WireWords.Discard;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        City city = FindCity(call, player);
        string subtype = call.Parameters.Text(WireWords.UnitSubtype);
        long quantity = call.Parameters.Long(WireWords.Quantity);
        // The task below is given no city, only a kind and a quantity, so the city named in the
        // call is checked here.
        if (!city.IsHome())
            return OutOfStep("Troops are given up at home.");
        // The troops leave the city only after the task has succeeded; a failed reply is returned
        // without touching them here.
        ServerReply reply = Do(new DiscardUnitTask(subtype, quantity));
        if (reply.IsSuccess)
            city.RemoveUnits(subtype, quantity);
        return reply;
    }
}
