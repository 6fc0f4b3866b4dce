namespace Solvane.Game.Accounts;

/// <summary>
/// Signs players in through the page that the game's server names, since the service has no library for desktops. So friends are known,
/// but not what they look like there.
/// </summary>
public sealed class BrowserFacebook : FacebookLibrary
{
    private const string FileName = "friends_sign_in";

    /// <summary>Only the user of this computer can read it.</summary>
    private readonly StoredFile kept = StoredFile.In(Application.DataFolder, FileName);

    public override void LogIn(IReadOnlyList<string> permissions, Action<FacebookResult> finished)
    {
        if (Player.GetCurrentPlayer() is not { } player)
        {
            MessageQueue.InvokeAction(() => finished(new FacebookResult("Nobody plays yet.")));
            return;
        }

        new BrowserSignIn(
            SocialLinkType.FacebookStandalone,
            (_, done) =>
            {
                TakeToken(done?.accessToken, done?.id);
                finished(new FacebookResult(null, RawResult: done?.id, AccessToken: CurrentAccessToken));
            },
            () => finished(new FacebookResult("The sign-in did not begin.")),
            () => finished(new FacebookResult(null, Cancelled: true))).Start(player);
    }

    public override void LogOut()
    {
        if (CurrentAccessToken == null)
            return;
        base.LogOut();
        kept.Save("");
    }

    /// <summary>A token stays as it is until the server no longer takes it.</summary>
    public override void RefreshAccessToken(Action<FacebookResult> finished) =>
        MessageQueue.InvokeAction(() => finished(new FacebookResult(null, RawResult: "kept", AccessToken: CurrentAccessToken)));

    public override void TakeToken(string? token, string? accountId)
    {
        if (string.IsNullOrEmpty(token))
            return;
        CurrentAccessToken = new FacebookToken(token, FacebookService.RequestedPermissions, accountId);
        kept.Save($"{token} {accountId}");
    }

    protected override void OnStart(Action<bool> finished)
    {
        if (kept.TryReadText(out string? text) && text?.Split(' ') is [{ Length: > 0 } token, .. var account])
            CurrentAccessToken = new FacebookToken(token, FacebookService.RequestedPermissions, account.FirstOrDefault());
        finished(true);
    }
}
