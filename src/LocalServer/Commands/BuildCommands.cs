namespace Solvane.LocalServer.Commands;

/// <summary>Builds a structure in a city and numbers it.</summary>
public class CityBuild : PlayerCommand
{
    public override string Path => CommandInterface.City + WireWords.Build;

    protected virtual bool IsInstant => false;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        City city = FindCity(call, player);
        string subtype = call.Parameters.Text(WireWords.StructureSubtype);
        if (MoldManager.Get()?.FindMold<StructureMold>(subtype) is not { } template)
            throw new RefusedException(Error.LookupNotFound, $"There is no structure {subtype}.");
        BuildTask task = call.Parameters.Has(WireWords.Position)
            ? new BuildTask(city, subtype, new Plot(call.Parameters.Int(WireWords.Position), template.slot?.subtype ?? ""), IsInstant)
            : new BuildTask(city, subtype, call.Parameters.Int(WireWords.X), call.Parameters.Int(WireWords.Y), IsInstant);
        ServerReply done = Do(task);
        if (!done.IsSuccess)
            return done;

        long uid = GameWorld.NextId(call.Store);
        task.Structure!.uniqueId.SetUniqueId(uid);
        return ServerReply.Success(new JsonData { [WireWords.Uid] = uid, [WireWords.Heroes] = JsonData.NewArray(Recruit(call, player, task.Structure)) });
    }

    /// <summary>The structure in which the hero lives comes with one.</summary>
    private static IEnumerable<JsonData> Recruit(CommandCall call, Player player, Structure structure)
    {
        if (!structure.IsPrimaryHeroStructure() || structure.City?.IsHome() != true || player.GetHero() != null
            || (Hero?)MoldManager.Get()?.CloneMold<HeroMold>(Hero.DefaultHeroSubtype) is not { } hero)
            yield break;
        hero.OwnerUniqueId = player.UniqueId;
        hero.UniqueIdObject.SetUniqueId(GameWorld.NextId(call.Store));
        structure.AddHero(hero);
        yield return new JsonData
        {
            ["name"] = hero.Name,
            ["icon"] = hero.Icon,
            ["owner"] = hero.OwnerUniqueId,
            [WireWords.Uid] = hero.UniqueIdObject.GetUniqueId(),
        };
    }

    private sealed record Plot(int Position, string Subtype) : ISlotIdentifier
    {
        public int GetSlotPosition() => Position;

        public string GetSlotSubtype() => Subtype;
    }

    private sealed class BuildTask(City city, string subtype, ISlotIdentifier? plot, bool isInstant)
        : BuildStructureTask(city, subtype, plot, isInstant, ActionLocation.Structure)
    {
        public BuildTask(City city, string subtype, int x, int y, bool isInstant)
            : this(city, subtype, null, isInstant) => (this.x, this.y) = (x, y);

        protected override void AddCustomParams(TaskCommand command)
        {
        }

        protected override void OnPopulateStructure()
        {
        }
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
        // Nothing limits how often a player demolishes.
        var reply = new JsonData { [WireWords.Remaining] = -1, [WireWords.ResetTime] = -1 };
        return Do(new DemolishStructureTask(structure.City, structure, structure.GetUniqueId()), reply);
    }
}
