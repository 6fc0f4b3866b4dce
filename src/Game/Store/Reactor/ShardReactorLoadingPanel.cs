/*
 * Decides which window a player gets to see on the way to friends' gifts. Init, run on enabling
 * and on retry, polls the friends if the account is linked and logged in, and otherwise opens the
 * Facebook panel after the frame ends. A received answer opens ShardCondenserPanel if the player
 * has valid friends and the Facebook panel if not. Failures end in SetupFailDisplay, whose retry
 * button starts again at Init. The task, time and account of the last poll are kept between calls,
 * to prevent parallel and needless requests.
 */
namespace Solvane.Game.Store;

/// <summary>The way to the gifts of friends: it asks who they are, and leads on to them, or to what is missing.</summary>
[LanguageKeys]
public sealed class ShardReactorLoadingPanel : WindowPanel
{
    private const int FriendsPollTimeSeconds = 600;
    private const string ShardReactorSocialLoginMessage = "shard_reactor_social_login_message";
    private const string ShardReactorRetrievingFriendsMessage = "shard_reactor_retrieving_friends_message";
    private const string ConnectionError = "shard_reactor_connection_error";

    [Wired] private Label messageText = null!;
    [Wired] private Button retryButton = null!;
    [Wired] private Image socialIcon = null!;
    [Wired] private SceneObject waitingRing = null!;

    /// <summary>
    /// Not null while a request is under way; PollFriends refuses to start another until an answer
    /// or failure clears it.
    /// </summary>
    private FriendsPollTask? friendPollTask;
    /// <summary>
    /// Server time in seconds at which the last poll was sent, not answered. Zero means that there
    /// is no result to reuse.
    /// </summary>
    private long lastFriendsPollTime;
    private string? polledAccount;

    public ShardReactorLoadingPanel() => this.CloseWithLast(StructureType.ShardCondenser);

    public override bool BlockInput => true;

    public void Init()
    {
        FriendUtils.ShowSign(socialIcon);
        if (Player.GetCurrentPlayer() == null || SharedPlayerUtils.GetServiceNoErrors<FriendsService>() is not { } friends)
            return;
        if (friends.IsAccountLinked() && friends.IsAccountLoggedIn())
        {
            PollFriends();
            return;
        }

        ShowWaiting("");
        // Init can run again before the frame ends; stopping the earlier routine keeps the panel
        // from being opened twice.
        StopRoutines();
        StartRoutine(ShowConnectAndErrorUI());
    }

    public void PollFriends()
    {
        if (IsDestroyed)
            return;
        if (friendPollTask != null)
        {
            LogUtils.Log("Already polling friends");
            return;
        }

        long now = TimerManager.GetServerTimeSeconds();
        string? account = Player.GetCurrentPlayer()?.FacebookId;
        // Friends who were here yesterday may be here today as well, and another account has other friends.
        if (now - lastFriendsPollTime <= FriendsPollTimeSeconds && lastFriendsPollTime >= CommonTimeUtils.GetMidnightYesterday()
            && polledAccount == account)
        {
            LogUtils.Log("Skipping request as last was within FriendsPollTimeSeconds");
            // A poll sent at second 1000 is reused up to and including second 1600, and from 1601
            // a new one is sent. The result is not stored here: OnFriendsReceived looks at the
            // player's current friends.
            OnFriendsReceived();
            return;
        }

        LogUtils.Log("Starting fresh friend poll");
        FriendsPollTask task = CreateFriendsPollTask();
        task.FriendsReceivedEvent.Add(OnFriendsReceivedEvent);
        task.RequestFailedEvent.Add(OnRequestFailedEvent);
        // The three fields are set only after a successful start, so a task that would not start
        // leaves friendPollTask null and a retry is possible.
        if (!task.Execute())
        {
            LogUtils.Log("Failed to poll friends");
            SetupFailDisplay();
            return;
        }

        (friendPollTask, lastFriendsPollTime, polledAccount) = (task, now, account);
        ShowWaiting(LanguageContext.GetText(ShardReactorRetrievingFriendsMessage));
    }

    internal static FriendsPollTask CreateFriendsPollTask() => new(FacebookLibrary.Instance.CurrentAccessToken?.Text, limitedLogin: false);

    protected override void HandleEnabled() => Init();

    private static void OpenFacebookPanel() => UIController.ShowAlone<ShardCondenserFacebookPanel>(window => window.Init());

    private void OnFriendsReceivedEvent(object? sender, PollFriendsArgs args)
    {
        // Cleared even if the window is out of sight, or the next poll would be refused. Only a
        // visible window leads on, so that no other window opens over what the player is doing
        // now.
        friendPollTask = null;
        if (IsActiveAndEnabled)
            OnFriendsReceived();
    }

    private void OnFriendsReceived()
    {
        friendPollTask = null;
        LogUtils.Log("Friends received.");
        if (!SharedPlayerUtils.HasValidFriends(Player.GetCurrentPlayer()))
            OpenFacebookPanel();
        else
            UIController.ShowAlone<ShardCondenserPanel>();
    }

    private void OnRequestFailedEvent(object? sender, TaskEventArgs args)
    {
        // What was not answered must not keep the player from asking again.
        (friendPollTask, lastFriendsPollTime) = (null, 0);
        if (sender is not NetCommandRequest { IsDesynced: false } request)
            return;
        // An expired session is renewed instead of reported, provided the window is in view.
        // OnLogin then runs Init, which polls anew because the time was set to zero; the other
        // three callbacks show the failure.
        if (request.Error == Error.FacebookSessionExpired && IsActiveAndEnabled)
        {
            SetLoggingInDisplay();
            FacebookAuth.ForceRefreshPermissions(OnAuthError, OnDeclinedPermissions, OnLogin, OnLoginCancelled);
            return;
        }

        if (request.Error == Error.ClientThirdPartyTimeout)
            Notices.Error(request.Error);
        SetupFailDisplay();
    }

    private void OnLogin(FacebookResult result)
    {
        LogUtils.Log("Facebook log in confirmed.");
        if (IsActiveAndEnabled)
            Init();
    }

    private void OnAuthError(string? error)
    {
        LogUtils.Log($"OnFacebookAuthError() [error={error}]");
        SetupFailDisplay();
    }

    private void OnDeclinedPermissions(FacebookResult result, IReadOnlyList<string> declined)
    {
        LogUtils.LogWarning("OnFacebookAuthLoginCancelled() Declined permissions.");
        SetupFailDisplay();
    }

    private void OnLoginCancelled(FacebookResult result)
    {
        LogUtils.LogWarning("OnFacebookAuthLoginCancelled() Failed to log in.");
        SetupFailDisplay();
    }

    private void SetupFailDisplay()
    {
        // Login and request callbacks can arrive after the window was destroyed, when its labels
        // must not be touched.
        if (IsDestroyed)
            return;
        messageText.Text = LanguageContext.GetText(ConnectionError);
        retryButton.Object.SetActive(true);
        waitingRing.SetActive(false);
    }

    private void SetLoggingInDisplay() => ShowWaiting(LanguageContext.GetText(ShardReactorSocialLoginMessage));

    private void ShowWaiting(string message)
    {
        messageText.Text = message;
        retryButton.Object.SetActive(false);
        waitingRing.SetActive(true);
    }

    private void OnRetryClick() => Init();

    /// <summary>This window is still being opened in this frame.</summary>
    private IEnumerator<Wait> ShowConnectAndErrorUI()
    {
        yield return Wait.EndOfFrame;
        OpenFacebookPanel();
    }
}
