/*
 * Links a Facebook account to the player's in two ways that share the steps after the sign-in.
 * FacebookMobileLinker signs in through FacebookAuthCallback, whose outcomes come back to the
 * OnFacebookAuth methods. A login then leads to a register task or, when this kind is connected
 * already, to a check of whose account it is. FacebookCloudLinker goes straight to that login step
 * if the library holds a token, and has its own SocialType and register task.
 */
namespace Solvane.Game.Accounts;

/// <summary>Links the account by the token of the service's own sign-in.</summary>
[LanguageKeys]
public class FacebookMobileLinker(Action? onSuccess, Action? onError, Action? onCancelled) : SocialLinker(onSuccess, onError, onCancelled)
{
    private const string Cancelled = "social_link_canceled";
    private const string OtherAccount = "social_link_other_account";

    public override SocialLinkType SocialType => SocialLinkType.FacebookMobile;

    protected override void OnStart()
    {
        if (FacebookLibrary.Instance.IsReady)
            LogIn();
        else
            FailWithNotice(NotHere);
    }

    protected void LogIn() =>
        new FacebookAuthCallback(OnFacebookAuthError, OnFacebookAuthDeclinedPermissions, OnFacebookAuthLogin, OnFacebookAuthLoginCancelled)
            .Start(FacebookService.RequestedPermissions);

    protected virtual void OnFacebookAuthError(string? error)
    {
        LogUtils.LogWarning($"{GetType().Name}.OnFacebookAuthError() [error={error}]");
        FailWithNotice(SignInFailed);
    }

    /// <summary>
    /// Hands on this linker's own handlers, so a sign-in begun from the question ends in the same
    /// methods.
    /// </summary>
    protected virtual void OnFacebookAuthDeclinedPermissions(FacebookResult result, IReadOnlyList<string> declined) =>
        FacebookAuth.DefaultHandleDeclinedPermissions(
            declined, OnFacebookAuthError, OnFacebookAuthDeclinedPermissions, OnFacebookAuthLogin, OnFacebookAuthLoginCancelled);

    protected virtual void OnFacebookAuthLogin(FacebookResult result)
    {
        // Read from the library and not from the result, which lets the cloud linker call this
        // method with a result that carries nothing.
        FacebookToken? token = FacebookLibrary.Instance.CurrentAccessToken;
        // Once connected, the token's AccountId must equal the player's FacebookId. A missing
        // token, or one without an AccountId, passes as the player's own.
        if (!SharedSocialUtils.IsConnected(SocialType))
            Register(CreateRegisterTask(token?.Text));
        else if (FriendsService.IsOfPlayer(token))
            OnAccountAlreadyConnected();
        else
            FailWithNotice(OtherAccount);
    }

    protected virtual ThirdPartyRegisterTask CreateRegisterTask(string? token) => new FacebookMobileRegisterTask(CurrentPlayer, token);

    protected virtual void OnFacebookAuthLoginCancelled(FacebookResult result)
    {
        if (!Silent)
            Notices.Error(Cancelled, SharedSocialUtils.GetSocialName(SocialType));
        OnCancel();
    }
}

/// <summary>Takes the sign-in that there is already, and is silent while no city is shown.</summary>
public sealed class FacebookCloudLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : FacebookMobileLinker(onSuccess, onError, onCancelled)
{
    public override SocialLinkType SocialType => SocialLinkType.FacebookCloud;

    protected override void OnStart()
    {
        if (!FacebookLibrary.Instance.IsReady)
        {
            // Ends with the error alone, without the notice that the base class gives at this
            // point.
            OnError();
            return;
        }

        // Set before either path is taken, because the cancel handler reads it to decide whether
        // to show its notice.
        Silent = GameScene.Get() == null;
        // This shortcut passes by FacebookAuthCallback, so the token is used without a check of
        // its permissions.
        if (FacebookLibrary.Instance.CurrentAccessToken != null)
            OnFacebookAuthLogin(new FacebookResult(null));
        else
            LogIn();
    }

    protected override ThirdPartyRegisterTask CreateRegisterTask(string? token) => new FacebookCloudRegisterTask(CurrentPlayer, token);
}
