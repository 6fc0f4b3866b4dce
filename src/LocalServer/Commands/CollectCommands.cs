namespace Solvane.LocalServer.Commands;

/// <summary>Collects what one structure has produced.</summary>
public sealed class StructureCollect : PlayerCommand
{
    public override string Path => CommandInterface.Structure + WireWords.Collect;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player) => Collect(FindStructure(call, player));

    internal static ServerReply Collect(Structure? structure)
    {
        var task = new CollectResourcesTask(structure);
        // Raiders have left nothing, or a reward that is still on its way to the player has filled the storage.
        if (structure?.CurrencySet.GetCurrencies().Count > 0 && !task.Validate())
            return Tell(task);
        ServerReply reply = Do(task);
        return reply.IsSuccess ? Tell(task) : reply;

        static ServerReply Tell(CollectResourcesTask done) => ServerReply.Success(new JsonData { [WireWords.Quantity] = done.Collected });
    }
}

/// <summary>Collects what all structures have produced.</summary>
public sealed class PlayerCollect : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.Collect;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player) => StructureCollect.Collect(structure: null);
}

/// <summary>Picks up a reward that lies in the city.</summary>
public sealed class CityCollectResource : PlayerCommand
{
    public override string Path => CommandInterface.City + WireWords.CollectResource;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        City city = FindCity(call, player);
        ResourceReward? reward = city.resourceRewards.Get(call.Parameters.Text(WireWords.ResourceRewardSubtype));
        return Do(new CollectResourceRewardTask(Known(reward, "reward in the city"), city));
    }
}

/// <summary>Finishes the last seconds of a structure's upgrade for free.</summary>
public sealed class StructureVipComplete : PlayerCommand
{
    public override string Path => CommandInterface.Structure + WireWords.VipComplete;

    protected override ServerReply Handle(CommandCall call, Player player) => FinishNow(FindStructure(call, player));

    /// <summary>The last second may have passed while the wish was on its way; then it is fulfilled already.</summary>
    internal static ServerReply FinishNow(IBoost work) => work.GetTimer()?.GetTimeRemaining() is > 0
        ? Do(new InstantFinishTask(work))
        : ServerReply.Success();
}

/// <summary>Finishes the last seconds of a research for free.</summary>
public sealed class ResearchVipComplete : PlayerCommand
{
    public override string Path => CommandInterface.Research + WireWords.VipComplete;

    protected override ServerReply Handle(CommandCall call, Player player) => StructureVipComplete.FinishNow(FindResearch(call, player));
}

/// <summary>Switches the buffs of a researched operation on.</summary>
public sealed class ResearchActivate : PlayerCommand
{
    /// <summary>By so many seconds a client's clock may be ahead.</summary>
    private const int ClockSlack = 2;

    public override string Path => CommandInterface.Research + WireWords.Activate;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        Research research = FindResearch(call, player);
        return research.CooldownTime > call.Store.Now + ClockSlack
            ? OutOfStep($"{research.subtype} has to cool down.")
            : Do(new OperationsBuffTask(research, research.subtype));
    }
}
