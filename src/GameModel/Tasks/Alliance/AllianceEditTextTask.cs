/*
 * Changes a text of the alliance locally and sends the same text to the server. Validate picks the
 * check that fits the setting, and OnExecute writes the text and raises the matching event. Write
 * hands out the command before it is built, so that the derived task can add its push flag.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Changes what the alliance says of itself or to its members.</summary>
public class AllianceEditTextTask(AllianceSetting setting, string? settingText) : BaseTask
{
    /// <summary>
    /// A missing service makes the check for description or language fail, because null is not
    /// true. An empty text passes for the link, while null has to pass the link check.
    /// </summary>
    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player
        && player.HasAlliance()
        && Alliance.CheckPermission(player, Alliance.EditPermission)
        && setting switch
        {
            AllianceSetting.Description => SharedPlayerUtils.GetService<IAllianceService>()?.IsValidDescription(settingText) == true,
            AllianceSetting.Motd => Alliance.IsValidMotd(settingText),
            AllianceSetting.Language => SharedPlayerUtils.GetService<ILanguageService>()?.IsSupportedLanguage(settingText) == true,
            // Without a text there is no link any more.
            AllianceSetting.Discord => settingText == "" || SharedAllianceUtils.IsValidDiscordLink(settingText),
            _ => true,
        };

    protected override bool OnExecute()
    {
        // Relies on Validate having found a player.
        long allianceUid = Player.GetCurrentPlayer()!.GetAllianceUid();
        // Without a loaded alliance there is nothing to change here, and the task still reports
        // success.
        if (SharedAllianceUtils.GetAllianceContainer(allianceUid)?.LookupAlliance() is not { } alliance)
            return true;
        switch (setting)
        {
            case AllianceSetting.Description:
                alliance.Description = settingText;
                Raise(alliance, AllianceEventType.DescriptionChanged);
                break;
            // Text and time are set together before the event, so listeners never see a new
            // message with the old time.
            case AllianceSetting.Motd:
                (alliance.MessageOfTheDay, alliance.MessageOfTheDayChangedTime) = (settingText, TimerManager.GetServerTimeSeconds());
                Raise(alliance, AllianceEventType.MotdChanged);
                break;
            case AllianceSetting.Language:
                alliance.Language = settingText!;
                Raise(alliance, AllianceEventType.LanguageChanged);
                break;
            case AllianceSetting.Discord:
                alliance.DiscordLink = settingText;
                Raise(alliance, AllianceEventType.DiscordLinkChanged);
                break;
        }

        return true;
    }

    protected override NetCommand CreateNetCommand() => Write().Build();

    /// <summary>
    /// The former text isn't kept, so nothing is put back here. The refresh has to bring the valid
    /// one.
    /// </summary>
    protected override void OnRequestFailed(NetCommandRequest request) => AllianceEditTask.AskAnew();

    /// <summary>
    /// Must not call Build itself: an override could then add nothing more. CreateNetCommand builds
    /// once, after all parts are in.
    /// </summary>
    protected virtual TaskCommand Write() => TaskCommand.Alliance(WireWords.EditText)
        .Add(WireWords.Setting, (int)setting)
        .Add(WireWords.SettingText, settingText)
        .Recoverable();

    private void Raise(Alliance alliance, AllianceEventType type) =>
        CorePlayerEvents.FireAllianceEvent(new AllianceTextEventArgs(alliance, type, settingText));
}

/// <summary>Changes the message of the day, and may have it sent to the members who are away.</summary>
public sealed class AllianceEditMotdTask(string? message, bool isPushed) : AllianceEditTextTask(AllianceSetting.Motd, message)
{
    /// <summary>
    /// Keeps the setting and text of the base command and adds only whether to push.
    /// </summary>
    protected override TaskCommand Write() => base.Write().Add(WireWords.Push, isPushed);
}
