namespace Solvane.Game.Accounts;

/// <summary>
/// Lets the player sign in on a page in the browser. A box stays open meanwhile, so that they can give up, and the game goes on as soon as
/// the server tells that they are done. One of the callbacks is called, once.
/// </summary>
/// <param name="type">The kind of account.</param>
/// <param name="signedIn">Gets the code of the sign-in, and what the server has told; null when the player says that they are done.</param>
/// <param name="failed">The player knows already.</param>
/// <param name="cancelled">The player has closed the box.</param>
[LanguageKeys]
public sealed class BrowserSignIn(
    SocialLinkType type, Action<string, NetworkPlayerThirdPartyEvent?> signedIn, Action failed, Action cancelled)
{
    private const string Title = "social_link_signin";
    private const string ContinueText = "social_link_browser_continue";
    private const string WaitText = "social_link_browser_wait";
    private const string NoBrowserText = "social_link_browser_missing";
    private const string FailedText = "social_link_signin_failed";

    private string code = "";
    private NotificationBox? box;
    private EventSlot<AbstractNetworkEvent>? pushed;
    private bool isEnded;

    /// <summary>The player may say that they are done, without waiting for the server to tell.</summary>
    public bool AsksPlayer { get; init; }

    public void Start(Player player)
    {
        var task = new ThirdPartyCodeTask(player, type);
        // No page opens for a player who has turned to something else meanwhile.
        Action<AccountEventThirdPartyCodeArgs> open = ActivityManager.WhileHere<AccountEventThirdPartyCodeArgs>(Open, () => End(cancelled));
        task.CodeResultEvent.Add((_, begun) => open(begun));
        task.RequestFailedEvent.Add((sender, _) =>
        {
            if (SharedSocialUtils.OnRequestFailed(GetType(), sender))
                End(failed);
        });
        if (!task.Execute())
            Fail();
    }

    /// <summary>Nobody waits for it any more.</summary>
    public void Stop() => End(() => { });

    private void Open(AccountEventThirdPartyCodeArgs begun)
    {
        if (isEnded)
            return;
        if (string.IsNullOrEmpty(begun.thirdPartyCode) || string.IsNullOrEmpty(begun.targetUrl))
        {
            Fail();
            return;
        }

        code = begun.thirdPartyCode;
        pushed = CoreGameSession.Current?.NetworkEventHandler.NetworkEvents;
        pushed?.Add(OnPushed);
        string text = AsksPlayer ? ContinueText : WaitText;
        if (!Application.OpenAddress(begun.targetUrl))
        {
            Application.Clipboard = begun.targetUrl;
            text = NoBrowserText;
        }

        box = NotificationBox.Show(
            LanguageContext.GetText(Title, SharedSocialUtils.GetSocialName(type)),
            LanguageContext.GetText(text), NotificationBoxStyle.Attention,
            NotificationBoxDisplayType.PopupWindow,
            AsksPlayer ? [NotificationButtonStyle.DefaultButtonCancel, Continue] : [NotificationButtonStyle.DefaultButtonCancel]);
        if (box != null)
            box.ResultEvent += OnAnswer;
        else if (AsksPlayer)
            End(() => signedIn(code, null));
    }

    private static NotificationButtonStyle Continue => new(NotificationBoxButton.ContinueButtonTag);

    private void OnPushed(object? sender, AbstractNetworkEvent args)
    {
        if (args is NetworkPlayerThirdPartyEvent done && done.code == code)
            End(() => signedIn(code, done));
    }

    private void OnAnswer(AbstractNotificationBox answered, NotificationBoxResult result)
    {
        box = null;
        if (CoreCanvasScene.Current == null)
            // The game loads anew, and whoever has begun the sign-in goes with it.
            Stop();
        else
            End(result == NotificationBoxResult.Ok ? () => signedIn(code, null) : cancelled);
    }

    private void Fail()
    {
        Notices.Error(FailedText, SharedSocialUtils.GetSocialName(type));
        End(failed);
    }

    private void End(Action tell)
    {
        if (isEnded)
            return;
        isEnded = true;
        pushed?.Remove(OnPushed);
        if (!box.IsGone())
        {
            box.ResultEvent -= OnAnswer;
            box.Close();
        }

        tell();
    }
}
