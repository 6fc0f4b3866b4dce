namespace Solvane.LocalServer.Commands;

/// <summary>A command about one of the player's missions, which is named by its place in the list.</summary>
public abstract class MissionCommand : PlayerCommand
{
    public sealed override string Path => CommandInterface.Mission + Verb;

    protected abstract string Verb { get; }

    protected sealed override ServerReply Handle(CommandCall call, Player player)
    {
        int index = call.Parameters.Int(WireWords.MissionId);
        return Handle(call, player, Known(index >= 0 ? player.missions.At(index) : null, "mission"));
    }

    protected abstract ServerReply Handle(CommandCall call, Player player, Mission mission);

    protected static List<Carrier>? ReadCarriers(CommandCall call, Player player) =>
        call.Parameters.Longs(WireWords.CarrierIds) is { Count: > 0 } ids
            ? [.. ids.Distinct().Select(id => Known(player.GetCarrier(id), "dropship"))]
            : null;

    /// <summary>A player whom the alliance has just sent away has not heard of it yet. Their client takes back what it has begun.</summary>
    protected static ServerReply Start(CommandCall call, Player player, Mission mission, bool isInstantComplete) =>
        mission.Category?.RequireAlliance == true && !player.HasAlliance()
            ? ServerReply.Failure(Error.AllianceRequired, "The mission is one of an alliance.")
            : Do(new MissionStartTask(mission, isInstantComplete, ReadCarriers(call, player)));
}

public sealed class MissionStart : MissionCommand
{
    protected override string Verb => WireWords.Start;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player, Mission mission) =>
        Start(call, player, mission, isInstantComplete: false);
}

/// <summary>Finishes a mission at once, where the player's bonuses allow it or it takes no time anyway.</summary>
public sealed class MissionInstant : MissionCommand
{
    protected override string Verb => WireWords.Instant;

    protected override bool CanGoOn(Error refusal) => refusal == Error.AllianceRequired;

    protected override ServerReply Handle(CommandCall call, Player player, Mission mission) =>
        mission.Duration == 0 || mission.CanInstantFinish(player)
            ? Start(call, player, mission, isInstantComplete: true)
            : OutOfStep("The mission takes its time.");
}

public sealed class MissionCollect : MissionCommand
{
    protected override string Verb => WireWords.Collect;

    protected override ServerReply Handle(CommandCall call, Player player, Mission mission) => Do(new MissionCollectTask(mission));
}

public sealed class MissionDismiss : MissionCommand
{
    protected override string Verb => WireWords.Dismiss;

    protected override ServerReply Handle(CommandCall call, Player player, Mission mission) => Do(new MissionDismissTask(mission));
}

/// <summary>Speeds up a mission.</summary>
public sealed class MissionItem : MissionCommand
{
    protected override string Verb => WireWords.Item;

    protected override ServerReply Handle(CommandCall call, Player player, Mission mission) => SpeedUp(call, mission);
}
