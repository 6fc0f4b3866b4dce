namespace Solvane.Game.Accounts;

/// <summary>Links accounts elsewhere to the player's, and unlinks them.</summary>
[LanguageKeys]
public static class SharedSocialUtils
{
    private static readonly TextKeys<SocialLinkType> names = new()
    {
        { SocialLinkType.FacebookMobile, "facebook_text" },
        { SocialLinkType.FacebookStandalone, "facebook_text" },
        { SocialLinkType.FacebookCloud, "facebook_text" },
        { SocialLinkType.GameCenter, "game_center_text" },
        { SocialLinkType.GooglePlayMobile, "google_play_text" },
        { SocialLinkType.GooglePlayStandalone, "google_play_text" },
        { SocialLinkType.Steam, "steam_text" },
        { SocialLinkType.Amazon, "amazon_text" },
        { SocialLinkType.Apple, "apple_text" },
        { SocialLinkType.Epic, "epic_text" },
        { SocialLinkType.Tarnwick, "tarnwick_text" },
    };

    public static SocialLinker? SocialConnect(SocialLinkType socialType, Action? onSuccess, Action? onError, Action? onCancelled) =>
        SocialConnect(Player.GetCurrentPlayer(), socialType, onSuccess, onError, onCancelled);

    /// <summary>Begins to link an account; one of the callbacks tells the end, unless the game begins anew.</summary>
    /// <returns>Null for a kind that cannot be linked; then nothing is called.</returns>
    public static SocialLinker? SocialConnect(
        Player? player, SocialLinkType socialType, Action? onSuccess, Action? onError, Action? onCancelled)
    {
        SocialLinker? linker = GetLinker(socialType, onSuccess, onError, onCancelled);
        if (linker == null)
            LogUtils.LogError($"No SocialLinker defined [socialType={socialType}]");
        linker?.Start(player);
        return linker;
    }

    public static SocialUnlinker? SocialDisconnect(SocialLinkType socialType, Action? onSuccess, Action? onError) =>
        SocialDisconnect(Player.GetCurrentPlayer(), socialType, onSuccess, onError);

    public static SocialUnlinker? SocialDisconnect(Player? player, SocialLinkType socialType, Action? onSuccess, Action? onError)
    {
        SocialUnlinker? unlinker = GetUnlinker(socialType, onSuccess, onError);
        if (unlinker == null)
            LogUtils.LogError($"No SocialUnlinker defined [socialType={socialType}]");
        unlinker?.Start(player);
        return unlinker;
    }

    public static SocialLinker? GetLinker(SocialLinkType socialType, Action? onSuccess, Action? onError, Action? onCancelled) =>
        SocialLinkFactory.Instance.GetSocialLinker(socialType, onSuccess, onError, onCancelled);

    public static SocialUnlinker? GetUnlinker(SocialLinkType socialType, Action? onSuccess, Action? onError) =>
        SocialLinkFactory.Instance.GetSocialUnlinker(socialType, onSuccess, onError);

    public static bool IsConnected(SocialLinkType socialType) => CoreSocialUtils.IsConnected(socialType);

    /// <summary>What players call the kind of account; empty for an unknown one.</summary>
    public static string GetSocialName(SocialLinkType socialType) => names.Text(socialType) ?? "";

    /// <summary>Does what the player has decided about an account of another city.</summary>
    public static bool DoThirdPartyActionTask(
        AccountEventExistingPlayerArgs args, EventHandler<AccountEventRegisterArgs> onResult, EventHandler<TaskEventArgs> onRequestFailed)
    {
        var task = new ThirdPartyActionTask(args.currentPlayer, args);
        if (!task.Execute())
        {
            LogUtils.LogError($"Failed to execute ThirdPartyActionTask [event={args}]");
            return false;
        }

        task.ActionResultEvent.Add(onResult);
        task.RequestFailedEvent.Add(onRequestFailed);
        return true;
    }

    /// <summary>Tells the player why a command about an account failed.</summary>
    /// <returns>Whether that was its end. A command that is sent again has none yet, and after a desync the game loads anew.</returns>
    public static bool OnRequestFailed(Type owner, object? sender, bool silent = false)
    {
        if (sender is not NetCommandRequest { Error: not Error.RetryRequest } request)
            return false;
        string report = $"{owner.Name}.OnRequestFailed() ";
        report += request.IsDesynced ? $"Probable desync error: {request.Error}" : $"[error={request.Error}]";
        LogUtils.LogWarning(report);
        KelmLogger.Log(report, LogLevel.Error, KelmCategory.Social);
        if (request.IsDesynced)
            return false;
        if (!silent)
            Tell("error_text", ErrorDescriptions.Instance.Explain(request.Error), NotificationBoxStyle.Attention);
        return true;
    }

    /// <summary>Shows a message about accounts, over everything while a tutorial leads the player.</summary>
    internal static void Tell(string titleKey, string message, NotificationBoxStyle style)
    {
        if (SharedPlayerUtils.GetServiceNoErrors<INotificationBoxService>() is not { } boxes)
            return;
        if (SharedPlayerUtils.GetServiceNoErrors<ITutorialService>()?.IsTutorialActive() == true)
            boxes.ShowCritical(LanguageContext.GetText(titleKey), message, style);
        else
            boxes.Show(LanguageContext.GetText(titleKey), message, style);
    }
}
