using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.Commands;

/// <summary>Keeps the names of alliances apart.</summary>
internal static class AllianceNames
{
    /// <summary>Refuses a name or tag that another alliance has, or that nobody should have.</summary>
    public static void Check(CommandCall call, string name, string tag, long own = 0)
    {
        // One by one: some words are unwanted only where nothing else is said.
        call.World.Design.Unwanted.Refuse(name);
        call.World.Design.Unwanted.Refuse(tag);
        if (AllianceRegister.IsTaken(call.Store, "name", name, own))
            throw new RefusedException(Error.AllianceNameTaken, "Another alliance has this name.");
        if (AllianceRegister.IsTaken(call.Store, "tag", tag, own))
            throw new RefusedException(Error.AllianceTagTaken, "Another alliance has this tag.");
    }

    /// <summary>Headquarters, silos and the capital bear the names of those who fight for them or hold them.</summary>
    public static void Sign(CommandCall call, Alliance alliance)
    {
        RealmMap map = call.World.OpenMap(call.Store);
        foreach (Location landmark in map.FindSecurables(alliance.RealmUid))
        {
            if (landmark.GetAllianceControl(alliance.GetUniqueId()) is not { } control)
                continue;
            (control.networkAllianceName, control.networkAllianceTag, control.networkAllianceIcon) =
                (alliance.Name, alliance.Tag, alliance.Icon);
            map.Change(landmark);
        }

        alliance.nodes.ForEach(node => map.ShowNode(node.UniqueId));
    }
}

/// <summary>Gives the alliance another name and tag.</summary>
public sealed class AllianceItem() : AllianceCommand(CommandInterface.Alliance + WireWords.Item)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        string item = call.Parameters.Text(WireWords.ItemSubtype);
        (string name, string tag) = (call.Parameters.Text(WireWords.AllianceName), call.Parameters.Text(WireWords.AllianceTag));
        if (item != SharedItemDefines.AllianceRenameItem)
            return ServerReply.Failure(Error.SecurityLimit, $"An alliance cannot use {item}.");
        AllianceNames.Check(call, name, tag, alliance.GetUniqueId());
        Report report = Report.By(player).Add(Subtype, item)
            .Add(OldName, alliance.Name).Add(NewName, name).Add(OldTag, alliance.Tag).Add(NewTag, tag);
        ServerReply reply = Grant(new UseAllianceRenameTask(alliance, item, name, tag));
        if (!reply.IsSuccess)
            return reply;
        AllianceNews.Tell(call.Store, player, NotificationSource.UseItem, report);
        AllianceNames.Sign(call, alliance);
        // Everyone sees the members under the new tag.
        foreach (long member in AllianceRegister.ListMembers(call.Store, alliance.GetUniqueId()))
            call.VisitLater(member, _ => { });
        call.Later.Add(() => AllianceRegister.TellPartners(call.Store, alliance.GetUniqueId()));
        return reply;
    }
}
