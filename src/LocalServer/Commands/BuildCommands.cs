/*
 * Commands that put up a structure in the home city, in the normal way or at once, and one that
 * takes a structure down. Building checks the city, the kind of structure, the plot and the price
 * before the task runs, then answers with the ids that the server gives out. CityInstantBuild
 * changes only the path and the IsInstant flag, so any change to Handle affects both ways of
 * building.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Builds a structure in a city and numbers it.</summary>
public class CityBuild : PlayerCommand
{
    public override string Path => CommandInterface.City + WireWords.Build;

    protected virtual bool IsInstant => false;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string subtype = call.Parameters.Text(WireWords.StructureSubtype);
        City city = FindCity(call, player);
        // The slot comes from the structure's own mold and not from the client. An unknown
        // subtype, or one without a slot, fails the pattern and is refused like a city that is not
        // the home.
        if (!city.IsHome() || MoldManager.Get()?.FindMold<StructureMold>(subtype)?.slot?.subtype is not { } slot)
            throw new RefusedException(Error.LookupNotFound, $"There is no {subtype} that could be built here.");
        var plot = new Plot(call.Parameters.Int(WireWords.Position), slot);
        // Positions count from 0: with a Quantity of 3 the last plot is 2. A city without such a
        // slot counts as 0, so even plot 0 is refused.
        if (plot.Position >= (city.GetSlot(slot)?.Quantity ?? 0))
            throw new RefusedException(Error.LookupNotFound, $"The city has no plot {plot.Position} of {slot}.");
        CheckPrice(call, WireWords.PremiumCost, SharedUpgradeUtils.GetStructurePremiumCurrencyUpgrade(player, subtype, 1, -1));
        var task = new BuildStructureTaskSLV(subtype, plot, IsInstant);
        // This function reads task.Structure, so it must not be called before the task has set it.
        return Do(task, () => new JsonData
        {
            [WireWords.Uid] = GameWorld.NextId(call.Store),
            [WireWords.Heroes] = JsonData.NewArray(Recruit(call, player, task.Structure!)),
        });
    }

    /// <summary>The structure in which the hero lives comes with one.</summary>
    private static IEnumerable<JsonData> Recruit(CommandCall call, Player player, Structure structure)
    {
        // A player who already has a hero gets an empty list, so building such a structure again
        // brings no second one.
        if (!structure.IsPrimaryHeroStructure() || player.GetHero() != null)
            yield break;
        long uid = GameWorld.NextId(call.Store);
        yield return new JsonData { ["name"] = "", ["icon"] = 0, ["owner"] = player.UniqueId, [WireWords.Uid] = uid };
    }

    /// <summary>
    /// Carries the position and the slot's subtype to the task as an ISlotIdentifier.
    /// </summary>
    private sealed record Plot(int Position, string Subtype) : ISlotIdentifier
    {
        public int GetSlotPosition() => Position;

        public string GetSlotSubtype() => Subtype;
    }
}

/// <summary>Pays premium currency for a structure that stands at once.</summary>
public sealed class CityInstantBuild : CityBuild
{
    public override string Path => CommandInterface.City + WireWords.InstantBuild;

    protected override bool IsInstant => true;
}

/// <summary>Takes a structure down.</summary>
public sealed class StructureDemolish : PlayerCommand
{
    public override string Path => CommandInterface.Structure + WireWords.Demolish;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure structure = FindStructure(call, player);
        // Below zero means the day's allowance is used up. Zero is still allowed: it is the last
        // demolition, and the client is told that none remain.
        int remaining = DailyAllowance.Demolitions.Use(call.Store, player);
        return remaining < 0
            ? ServerReply.Failure(Error.SecurityLimit, "The player has taken down enough for today.")
            : Grant(new DemolishStructureTask(structure.City, structure),
                () => new JsonData { [WireWords.Remaining] = remaining, [WireWords.ResetTime] = DailyAllowance.ResetTime });
    }
}
