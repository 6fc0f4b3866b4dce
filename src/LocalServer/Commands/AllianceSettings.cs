/*
 * Lets a member change their alliance's settings and its pacts with other alliances.
 * AllianceCommand calls a Handle here only when the player has an alliance, and passes it in as an
 * object whose changes are kept. Each handler turns down what it can judge itself, runs a task
 * through Do, and tells the alliance through AllianceNews only once that task has succeeded. The
 * two pact commands build their reports with the same helper, so both describe the other alliance
 * with the same fields.
 */
using static Solvane.ClientCore.Net.NotificationWords;

namespace Solvane.LocalServer.Commands;

/// <summary>Changes a setting of the alliance that is a number.</summary>
public sealed class AllianceEdit() : AllianceCommand(CommandInterface.Alliance + WireWords.Edit)
{
    /// <summary>
    /// The cast in Handle takes any integer, even one that names no setting, so this list decides
    /// what may be changed with a number. A setting that is missing here is refused before a task
    /// is made.
    /// </summary>
    private static readonly AllianceSetting[] Numbers =
        [AllianceSetting.Status, AllianceSetting.Icon, AllianceSetting.Faction, AllianceSetting.MinLevel];

    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        var setting = (AllianceSetting)call.Parameters.Int(WireWords.Setting);
        int value = call.Parameters.Int(WireWords.SettingValue);
        if (!Numbers.Contains(setting))
            return ServerReply.Failure(Error.SecurityLimit, $"{setting} is no number.");
        ServerReply reply = Do(new AllianceEditTask(setting, value));
        if (reply.IsSuccess)
            AllianceNews.Tell(call.Store, player, NotificationSource.Edit, Report.By(player).Add(SettingNumber, (int)setting).Add(Value, value));
        return reply;
    }
}

/// <summary>Changes what the alliance says of itself or to its members.</summary>
public sealed class AllianceEditText() : AllianceCommand(CommandInterface.Alliance + WireWords.EditText)
{
    /// <summary>
    /// Kept apart from the numeric settings, so that a setting reaches AllianceEditTextTask only if
    /// it is held as text; any other gets SecurityLimit.
    /// </summary>
    private static readonly AllianceSetting[] Texts =
        [AllianceSetting.Description, AllianceSetting.Motd, AllianceSetting.Language, AllianceSetting.Discord];

    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        var setting = (AllianceSetting)call.Parameters.Int(WireWords.Setting);
        string text = call.Parameters.Text(WireWords.SettingText);
        if (!Texts.Contains(setting))
            return ServerReply.Failure(Error.SecurityLimit, $"{setting} is no text.");
        ServerReply reply = Do(new AllianceEditTextTask(setting, text));
        if (reply.IsSuccess)
            AllianceNews.Tell(call.Store, player, NotificationSource.Edit, Report.By(player).Add(SettingNumber, (int)setting).Add(Value, text));
        return reply;
    }
}

/// <summary>Makes a pact with another alliance.</summary>
public sealed class AllianceAddNap() : AllianceCommand(CommandInterface.Alliance + WireWords.AddNapAlliance)
{
    protected override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        Alliance other = Known(AllianceRegister.Read(call.Store, call.Parameters.Long(WireWords.AllianceUid)), "friend");
        // Pacts need the same permission as edits of the settings. The count is compared before
        // the new pact is added: with a limit of 5, a count of 4 still allows one more, and a
        // count of 5 is refused.
        if (!Alliance.CheckPermission(player, AllianceEditTask.EditPermission)
            || alliance.napAlliances.Count >= SharedPlayerUtils.GetNapAllianceLimit(-1))
            return ServerReply.Failure(Error.SecurityLimit, "The player may not make pacts, or there are enough.");
        // Asking again for a pact that exists succeeds without a second entry and without news.
        if (alliance.HasNapAlliance(other.GetUniqueId()))
            return ServerReply.Success();
        ServerReply reply = Do(new AllianceNapAddTask(other));
        if (!reply.IsSuccess)
            return reply;
        // The last entry is taken for the new pact, so this has to come after the task has
        // succeeded, and it relies on the task adding to the end of the list.
        JsonData pact = call.World.Design.Writer.Write(alliance.napAlliances[^1]);
        AllianceNews.Push(call.Store, player, "alliance_nap_alliance", new JsonData { ["nap_alliance"] = pact }, except: player.UniqueId);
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
        // Found before the task runs, because the report afterwards needs the pact's name, tag and
        // faction, and the list can no longer supply them once it is removed.
        NapAlliance pact = Known(alliance.napAlliances.Find(one => one.Alliance == other), "pact");
        if (!Alliance.CheckPermission(player, AllianceEditTask.EditPermission))
            return ServerReply.Failure(Error.SecurityLimit, "The player may not end pacts.");
        ServerReply reply = Do(new AllianceNapRemoveTask(other));
        if (reply.IsSuccess)
            AllianceNews.Tell(call.Store, player, NotificationSource.RemovedNapAlliance, About(player, pact));
        return reply;
    }
}
