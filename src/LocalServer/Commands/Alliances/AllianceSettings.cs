/*
 * Commands that change one setting of an alliance, split by whether the value is a number or a
 * text. AllianceSettingCommand keeps the common path: it checks that the verb covers the setting,
 * applies the limits, lets the subclass make the change, then spreads the news and the follow-ups
 * that the setting calls for. Subclasses supply only the list of settings and Change, which also
 * hands back the value as text for the news.
 */
using System.Globalization;
using static Solvane.GameModel.Net.NotificationWords;

namespace Solvane.LocalServer.Commands;

/// <summary>Changes a setting of the alliance, and tells its members.</summary>
/// <param name="verb">The command.</param>
/// <param name="settings">What can be changed with it.</param>
public abstract class AllianceSettingCommand(string verb, params AllianceSetting[] settings)
    : AllianceCommand(CommandInterface.Alliance + verb)
{
    protected sealed override ServerReply Handle(CommandCall call, Player player, Alliance alliance)
    {
        var setting = (AllianceSetting)call.Parameters.Int(WireWords.Setting);
        // The cast accepts any number, even one that names no setting, so this list is what keeps
        // a verb to its own settings. Sending Motd to the verb for numbers, for example, is
        // refused here before Change runs.
        if (!settings.Contains(setting))
            return ServerReply.Failure(Error.SecurityLimit, $"This does not change {setting}.");
        // Push counts only together with Motd; with any other setting it is ignored, and the
        // change takes the plain path.
        bool isPushed = setting == AllianceSetting.Motd && call.Parameters.Int(WireWords.Push, 0) == 1;
        // It reaches members who are away like an alert, so it has to wait like one.
        if (isPushed && Pace.DayMessages.IsTooFast(call.Store, call.Player, call.Store.Now))
            return AllianceChat.TooMuch;
        if (FindFlood(call, player, NotificationSource.Edit) is { } flood)
            return flood;
        long uid = alliance.GetUniqueId();
        // Nothing below runs unless this succeeds, so members never read of a change that was
        // refused.
        ServerReply reply = Change(call, player, setting, out string value);
        if (reply.IsSuccess)
        {
            AllianceNews.Tell(
                call.Store, player, NotificationSource.Edit, Report.By(player).Add(SettingNumber, (int)setting).Add(Value, value));
            if (setting == AllianceSetting.Motd)
            {
                ChatRooms.Announce(call.Store, call.World.Design, player, new JsonData { [Source] = "motd", ["motd"] = value });
                if (isPushed)
                    Conversations.ReachAway(call, player, value);
            }

            // Only these two of the settings are passed on to the partners. The work waits in
            // call.Later and needs just the uid that was read above.
            if (setting is AllianceSetting.Icon or AllianceSetting.Faction)
                call.Later.Add(() => AllianceRegister.TellPartners(call.Store, uid));
            if (setting == AllianceSetting.Icon)
                AllianceNames.Sign(call, alliance);
            if (setting == AllianceSetting.Status)
                Neighbours.Welcome(call.Store, alliance, player);
        }

        return reply;
    }

    /// <summary>
    /// Makes the change and sets value to the text that members will read. value has to be assigned
    /// even when the reply is a failure.
    /// </summary>
    protected abstract ServerReply Change(CommandCall call, Player player, AllianceSetting setting, out string value);
}

/// <summary>Changes a number.</summary>
public sealed class AllianceEdit() : AllianceSettingCommand(
    WireWords.Edit, AllianceSetting.Status, AllianceSetting.Icon, AllianceSetting.Faction, AllianceSetting.MinLevel)
{
    protected override ServerReply Change(CommandCall call, Player player, AllianceSetting setting, out string value)
    {
        int number = call.Parameters.Int(WireWords.SettingValue);
        // The invariant culture keeps the text the same whatever the server's locale is.
        value = number.ToString(CultureInfo.InvariantCulture);
        return Do(new AllianceEditTask(setting, number));
    }
}

/// <summary>Changes what the alliance says of itself or to its members.</summary>
public sealed class AllianceEditText() : AllianceSettingCommand(
    WireWords.EditText, AllianceSetting.Description, AllianceSetting.Motd, AllianceSetting.Language, AllianceSetting.Discord)
{
    protected override ServerReply Change(CommandCall call, Player player, AllianceSetting setting, out string value)
    {
        value = call.Parameters.Words(WireWords.SettingText);
        // Checked before the branch, so it covers every text setting, a language code included.
        call.World.Design.Unwanted.Refuse(value, isName: false);
        if (setting != AllianceSetting.Language)
            return Do(new AllianceEditTextTask(setting, value));
        // Which languages there are only clients know. The news itself sets it here.
        return Alliance.CheckPermission(player, Alliance.EditPermission) && LanguageUtils.ValidateLanguageCode(value)
            ? ServerReply.Success()
            : ServerReply.Failure(Error.SecurityLimit, $"The player cannot choose the language {value}.");
    }
}
