namespace Solvane.Game.Accounts;

/// <summary>
/// One attempt to link an account elsewhere with the player's. It ends with one of its callbacks, or the game begins anew: with another
/// city, or because client and server no longer agree.
/// </summary>
[LanguageKeys]
public abstract class SocialLinker(Action? onSuccess, Action? onError, Action? onCancelled)
{
    /// <summary>The sign-in is not part of this program.</summary>
    protected const string NotHere = "social_link_not_initialized";

    protected const string SignInFailed = "social_link_signin_failed";

    private const string Connected = "social_link_connected";
    private const string ConnectedTitle = "account_link_success";
    private const string LeaveTitle = "social_link_leave_title";
    private const string LeaveMessage = "social_link_leave_message";
    private const string TakeTitle = "social_link_take_title";
    private const string TakeMessage = "social_link_take_message";

    private bool isEnded;

    public abstract SocialLinkType SocialType { get; }

    protected Player? CurrentPlayer { get; private set; }

    /// <summary>The player is not told how it went.</summary>
    protected bool Silent { get; set; }

    public void Start(Player? player)
    {
        if (player == null)
        {
            LogUtils.LogError("Player is null in social linker");
            OnError();
            return;
        }

        CurrentPlayer = player;
        OnStart();
    }

    /// <summary>Signs the player in, and goes on with <see cref="Register"/>.</summary>
    protected abstract void OnStart();

    /// <summary>Asks the server to link the account that the player has signed in with.</summary>
    protected void Register(ThirdPartyRegisterTask task)
    {
        task.RegisterResultEvent.Add(OnRegisterResult);
        task.RequestFailedEvent.Add(OnRequestFailed);
        if (!task.Execute())
            OnError();
    }

    protected virtual void OnRegisterResult(object? sender, AccountEventRegisterArgs args)
    {
        LogUtils.Log($"{GetType().Name}.OnRegisterResult() thirdPartyEvent.Action = {args.action} "
            + $"[socialType={args.socialType}, HasExistingPlayer={args.hasExistingPlayer}, IsLinked={args.IsLinked}]");
        if (!args.hasExistingPlayer)
        {
            OnAccountConnected();
            return;
        }

        CorePlayerEvents.HandlePlayerEvents(hub => hub.AccountEvent.Add(OnAccountEvent));
        SharedPlayerUtils.GetServiceNoErrors<ISocialService>()?.UseRemoteCharacterOption(args, SocialType, asPopup: true, animate: true);
    }

    protected virtual void OnRequestFailed(object? sender, TaskEventArgs args)
    {
        if (SharedSocialUtils.OnRequestFailed(GetType(), sender, Silent))
            OnError();
    }

    protected virtual void OnAccountConnected()
    {
        if (!Silent)
            SharedSocialUtils.Tell(ConnectedTitle, LanguageContext.GetText(Connected, SharedSocialUtils.GetSocialName(SocialType)),
                NotificationBoxStyle.Success);
        OnAccountAlreadyConnected();
    }

    protected virtual void OnAccountAlreadyConnected()
    {
        OnSuccess();
        CorePlayerEvents.FireAccountEvent(new AccountEventArgs(Player.GetCurrentPlayer(), AccountEventType.LinkSuccess, SocialType));
    }

    /// <summary>The player has chosen between two cities.</summary>
    protected virtual void OnAccountExistingPlayerEvent(AccountEventExistingPlayerArgs args)
    {
        // Nobody here knows whether another account leads to the other city.
        if (args.action == ThirdPartyAction.MoveId)
            Ask(TakeTitle, TakeMessage);
        else if (args.action == ThirdPartyAction.MoveDevice && WouldLoseCity(CurrentPlayer!))
            Ask(LeaveTitle, LeaveMessage);
        else
            Decide(args);

        void Ask(string title, string message) =>
            Notices.Ask(title, message, () => Decide(args), SharedSocialUtils.GetSocialName(SocialType))?.ResultEvent += (_, result) =>
            {
                if (result != NotificationBoxResult.Ok)
                    OnCancel();
            };
    }

    protected virtual void OnThirdPartyActionResult(object? sender, AccountEventRegisterArgs args)
    {
        LogUtils.Log($"OnThirdPartyActionResult [socialType={args.socialType}, Action={args.action}]");
        switch (args.action)
        {
            case ThirdPartyAction.MoveId:
                OnAccountConnected();
                break;
            case ThirdPartyAction.MoveDevice:
                Cleanup();
                GameManager.Current?.RestartGame();
                break;
            default:
                LogUtils.LogError($"Unhandled action [{args.action}]");
                break;
        }
    }

    protected virtual void AdditionalCleanup()
    {
    }

    protected void OnError() => End(onError);

    /// <summary>Ends with a word to the player: a text with the name of the service.</summary>
    protected void FailWithNotice(string messageKey)
    {
        if (!Silent)
            Notices.Error(messageKey, SharedSocialUtils.GetSocialName(SocialType));
        OnError();
    }

    protected void OnSuccess() => End(onSuccess);

    protected void OnCancel() => End(onCancelled);

    /// <summary>No account leads back to it. Whoever has just begun, and signs in to an older city, loses nothing.</summary>
    private static bool WouldLoseCity(Player player) =>
        !CoreSocialUtils.IsAnyConnected(player) && player.GetHome()?.GetCoreStructure() != null;

    private void Decide(AccountEventExistingPlayerArgs args)
    {
        if (!SharedSocialUtils.DoThirdPartyActionTask(args, OnThirdPartyActionResult, OnRequestFailed))
            OnError();
    }

    private void OnAccountEvent(object? sender, AccountEventArgs args)
    {
        if (args is AccountEventExistingPlayerArgs choice && choice.socialType == SocialType)
            OnAccountExistingPlayerEvent(choice);
    }

    /// <summary>An attempt ends once, however many answers still arrive.</summary>
    private void End(Action? tell)
    {
        if (isEnded)
            return;
        isEnded = true;
        tell?.Invoke();
        Cleanup();
    }

    private void Cleanup()
    {
        CorePlayerEvents.HandlePlayerEvents(hub => hub.AccountEvent.Remove(OnAccountEvent));
        AdditionalCleanup();
    }
}
