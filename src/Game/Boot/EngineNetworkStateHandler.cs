namespace Solvane.Game.Boot;

/// <summary>Tells the player why the game cannot go on, and what follows from the answer.</summary>
public sealed class EngineNetworkStateHandler : CoreNetworkStateHandler
{
    private const string ReconnectKey = InitLanguageDefines.ReconnectTag;
    private const string SupportKey = InitLanguageDefines.OpenSupportTag;

    public EngineNetworkStateHandler(GameManager gameManager)
        : base(gameManager)
    {
        AddDesyncHandling((error, _) => error is Error.ClientVersionMismatch or Error.UpdateRequired, (error, _) => AskForUpdate(error));
        AddDesyncHandling((error, _) => error == Error.InvalidVersion, (_, _) =>
            Reload(new BlockingNotice(
                Text(ReconnectKey), Text("server_version_mismatch"), NotificationBoxStyle.Attention, ReconnectKey)));
        AddDesyncHandling((error, _) => error == Error.Suspended, (error, seconds) =>
            // It may end while the player reads this.
            OfferSupport(Notice(error, SupportKey) with
            {
                CountdownSeconds = seconds, CountdownFormat = Text("suspended_duration_message"), CancelKey = ReconnectKey,
            }));
        AddDesyncHandling((error, _) => error == Error.PlayerMaintenance, (error, seconds) =>
            Reload(Notice(error, ReconnectKey) with { CountdownSeconds = seconds,
                CountdownFormat = Text("player_maintenance_duration_message") }));
        AddDesyncHandling((error, _) => ErrorUtils.IsSupportError((int)error), (error, _) => OfferSupport(Numbered(error, SupportKey)));
        AddDesyncHandling((error, _) => error is Error.Maintenance or Error.ClientServerMaintenance, (_, _) =>
            AwaitServer(new BlockingNotice(
                Text("status_maintenance_window_title"), Text("status_maintenance_content"), NotificationBoxStyle.Error, ReconnectKey)));
        AddDesyncHandling(
            (error, _) => error is Error.ClientUnableToConnect or Error.ClientConnectionTimeout or Error.ClientUnableToResolveDns,
            // What had no answer for too long is forgotten by now.
            (error, _) => AwaitServer(Numbered(error, ReconnectKey), isInDoubt: error == Error.ClientConnectionTimeout));
    }

    /// <summary>What shows the messages.</summary>
    public static IBlockingNotices Notices { get; set; } = new BlockingNotices();

    protected override void HandleDefaultDesyncError(Error error, int secondsRemaining) => Reload(Numbered(error, ReconnectKey));

    protected override void HandleKick()
    {
        // What they are about may be done on the other device by then.
        SharedPushNotificationUtils.CancelAllScheduledNotifications();
        TellOfEnd(new BlockingNotice(Text(InitLanguageDefines.KickMessageTitleTag), Text(InitLanguageDefines.KickMessageTag),
            NotificationBoxStyle.Error, ReconnectKey));
    }

    protected override void HandleShutdown(bool hasRegionClosed)
    {
        if (hasRegionClosed)
            TellOfEnd(new BlockingNotice(
                Text("region_closed_title"), Text("region_closed_message"), NotificationBoxStyle.Attention, ReconnectKey));
        else
            AwaitServer(new BlockingNotice(
                Text(InitLanguageDefines.MaintenanceTitleTag), Text(InitLanguageDefines.MaintenanceMessageTag),
                NotificationBoxStyle.Attention, ReconnectKey));
    }

    private static string Text(string key) => LanguageContext.GetScriptLanguageEntry(key, key);

    private static BlockingNotice Notice(Error error, string button) =>
        new(Text(ReconnectKey), GetDefaultMessage(error), NotificationBoxStyle.Error, button);

    /// <summary>With the error's number, so that the player can tell support.</summary>
    private static BlockingNotice Numbered(Error error, string button) =>
        Notice(error, button) with { Title = Text(ReconnectKey) + (error == Error.None ? "" : $" - #{(int)error}") };

    /// <summary>Errors that are nobody's fault but the game's are not explained.</summary>
    private static string GetDefaultMessage(Error error) =>
        (error is Error.FatalSyncError or Error.Sync || ErrorUtils.IsMarchError((int)error) ? null : ErrorDescriptions.Instance.Get(error))
        // A server that can store nothing was not out of reach, and may need more than a moment.
        ?? (error == Error.DatabaseError ? ErrorDescriptions.Instance.Get(Error.InternalServerError) : null)
        ?? Text(InitLanguageDefines.DesyncMessageTag);

    /// <summary>Over a slow link, orders may still wait behind others when the server ends the session.</summary>
    private void TellOfEnd(BlockingNotice notice) => Reload(HasOpenOrders ? WarnOfOrders(notice) : notice);

    /// <summary>The game goes on by itself once the server is there again.</summary>
    private void AwaitServer(BlockingNotice notice, bool isInDoubt = false)
    {
        isInDoubt |= HasOpenOrders;
        BlockWhileUnreachable(Notices, isInDoubt ? WarnOfOrders(notice) : notice, isInDoubt, _ => ReloadGame());
    }

    private void Reload(BlockingNotice notice) => Block(Notices, notice, _ => ReloadGame());

    /// <summary>Sends the player to the new version, if anyone has said where it is.</summary>
    private void AskForUpdate(Error error)
    {
        string? page = DeploymentSettings.Current.DownloadPage;
        BlockingNotice notice =
            Notice(error, page == null ? ReconnectKey : NotificationBoxButton.DefaultOkTag) with { Style = NotificationBoxStyle.Attention };
        Block(Notices, page == null ? notice : Add(notice, InitLanguageDefines.DownloadOfferTag), _ =>
        {
            if (page != null)
                Application.OpenAddress(page);
            ReloadGame();
        });
    }

    /// <summary>Without anyone to write to, the player can only try again.</summary>
    private void OfferSupport(BlockingNotice notice)
    {
        if (!Notices.HasSupport)
        {
            Reload(notice with { ButtonKey = ReconnectKey, CancelKey = null });
            return;
        }

        Block(Notices, Add(notice, InitLanguageDefines.SupportOfferTag), result =>
        {
            if (result is NotificationBoxResult.Close or NotificationBoxResult.Cancel || !Notices.OpenSupport(ReloadGame))
                ReloadGame();
        });
    }

    /// <summary>What the server has not answered is not asked for again by a game that loads anew.</summary>
    private BlockingNotice WarnOfOrders(BlockingNotice notice) =>
        CurrentScene?.GetState() == SceneState.Loading ? notice : Add(notice, "last_orders_lost");

    /// <summary>The errors' own texts promise nothing, since not every deployment can keep it.</summary>
    private static BlockingNotice Add(BlockingNotice notice, string key) => notice with { Message = $"{notice.Message} {Text(key)}" };
}
