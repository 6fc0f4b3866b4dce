namespace Solvane.LocalServer.Commands;

/// <summary>Begins the next level of something, or pays premium currency to have it at once.</summary>
public abstract class UpgradeCommand : PlayerCommand
{
    protected virtual bool IsInstant => false;

    /// <summary>A raid may have taken what it costs, or made it dearer.</summary>
    protected override bool CanGoOn(Error refusal) => true;

    /// <summary>
    /// Whether the player has paid to end a work that came to its own end before the order was here. It costs nothing, and the client looks
    /// what it has. One that believes in another level for any other reason has missed what an ally has paid for, and loads anew.
    /// </summary>
    protected bool HasEnded(CommandCall call, int level)
    {
        int believed = call.Parameters.Int(WireWords.CurrentLevel, level);
        if (believed == level)
            return false;
        return IsInstant && !SkipsTime(call, IsInstant) && believed == level - 1
            ? true
            : throw new RefusedException(Error.LookupNotFound, $"The level is {level}.");
    }
}

/// <summary>Begins the next level of a structure.</summary>
public class StructureUpgrade : UpgradeCommand
{
    public override string Path => CommandInterface.Structure + WireWords.Upgrade;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Structure structure = FindStructure(call, player);
        if (HasEnded(call, structure.Level))
            return ServerReply.Success();
        bool skipTime = SkipsTime(call, IsInstant);
        if (!skipTime && structure.GetUpgradeTimer() == null)
            CheckPrice(call, WireWords.PremiumCost, SharedUpgradeUtils.GetPremiumCurrencyUpgradeCost(structure));
        var task = new UpgradeStructureTask(structure, IsInstant, skipTime: skipTime);
        return Do(task, task.TellDuration);
    }
}

/// <summary>Pays premium currency for the next level of a structure.</summary>
public sealed class StructureInstantUpgrade : StructureUpgrade
{
    public override string Path => CommandInterface.Structure + WireWords.InstantUpgrade;

    protected override bool IsInstant => true;
}

/// <summary>Begins the next level of a research.</summary>
public class ResearchUpgrade : UpgradeCommand
{
    public override string Path => CommandInterface.Research + WireWords.Upgrade;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        string subtype = call.Parameters.Text(WireWords.ResearchSubtype);
        if (MoldManager.Get()?.FindMold<ResearchMold>(subtype) == null)
            throw new RefusedException(Error.LookupNotFound, $"There is no research {subtype}.");
        int level = player.research.Get(subtype)?.Level ?? 0;
        if (HasEnded(call, level))
            return ServerReply.Success();
        bool skipTime = SkipsTime(call, IsInstant);
        if (!skipTime && player.research.Get(subtype)?.GetUpgradeTimer() == null)
            CheckPrice(call, WireWords.PremiumCost, SharedUpgradeUtils.GetPremiumCurrencyResearch(subtype, level + 1));
        var task = new UpgradeResearchTask(subtype, IsInstant, skipTime: skipTime);
        return Do(task, task.TellDuration);
    }
}

/// <summary>Pays premium currency for the next level of a research.</summary>
public sealed class ResearchInstantUpgrade : ResearchUpgrade
{
    public override string Path => CommandInterface.Research + WireWords.InstantUpgrade;

    protected override bool IsInstant => true;
}
