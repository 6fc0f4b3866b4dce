/*
 * Two commands that make and end a pact between the player's alliance and another one. Each looks
 * up the other side, checks the player's permission and the flood limit, runs a task that changes
 * alliance.napAlliances, and only after success tells the alliance. Both describe the pact through
 * AllianceRemoveNap.About, so the two pieces of news carry the same fields.
 */
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.Commands;

/// <summary>Makes a pact with another alliance.</summary>
public sealed class AllianceAddNap() : AllianceCommand(CommandInterface.Alliance + WireWords.AddNapAlliance)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        Alliance other = Known(AllianceRegister.Read(call.Store, call.Parameters.Long(WireWords.AllianceUid)), "friend");
        // The limit counts pacts that already stand: with a limit of 5, a player whose alliance
        // has 5 is turned away, even when asking for one of those same five again.
        if (!Alliance.CheckPermission(player, Alliance.EditPermission)
            || alliance.napAlliances.Count >= SharedPlayerUtils.GetNapAllianceLimit(-1))
            return OutOfStep("The player may not make pacts, or there are enough.");
        // Asking for a pact that already stands succeeds without a task, a flood check or news, so
        // a repeated request does no harm.
        if (alliance.HasNapAlliance(other.GetUniqueId()))
            return ServerReply.Success();
        if (FindFlood(call, player, NotificationSource.AddedNapAlliance) is { } flood)
            return flood;
        // The news below reads the new pact as napAlliances[^1], so it relies on this task
        // appending to the end of the list.
        ServerReply reply = Do(new AllianceNapAddTask(other));
        if (!reply.IsSuccess)
            return reply;
        // The player too: what they know of the partner may be old.
        AllianceNews.PushPact(call.Store, alliance.GetUniqueId(), call.World.Design.Writer.Write(alliance.napAlliances[^1]));
        AllianceNews.Tell(
            call.Store, player, NotificationSource.AddedNapAlliance, AllianceRemoveNap.About(player, alliance.napAlliances[^1]));
        return reply;
    }
}

/// <summary>Ends a pact.</summary>
public sealed class AllianceRemoveNap() : AllianceCommand(CommandInterface.Alliance + WireWords.RemoveNapAlliance)
{
    internal static Report About(Player player, NapAlliance pact) => Report.By(player)
        .Add(NapAllianceUid, pact.Alliance)
        .Add(NapAllianceName, pact.Name)
        .Add(NapAllianceTag, pact.Tag)
        .Add(NapAllianceFaction, pact.Faction);

    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        long other = call.Parameters.Long(WireWords.AllianceUid);
        // Looked up before the task removes it, because the news afterwards still needs its name,
        // tag and faction.
        NapAlliance pact = Known(alliance.napAlliances.Find(one => one.Alliance == other), "pact");
        if (!Alliance.CheckPermission(player, Alliance.EditPermission))
            return OutOfStep("The player may not end pacts.");
        if (FindFlood(call, player, NotificationSource.RemovedNapAlliance) is { } flood)
            return flood;
        ServerReply reply = Do(new AllianceNapRemoveTask(other));
        if (reply.IsSuccess)
            AllianceNews.Tell(call.Store, player, NotificationSource.RemovedNapAlliance, About(player, pact));
        return reply;
    }
}
