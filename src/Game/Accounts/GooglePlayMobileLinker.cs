/*
 * Links a Google Play account in three steps that follow one another through callbacks:
 * authenticate, request a server auth code, and register that code for the current player. A
 * failure in the first two ends the link with a notice. This class has no separate path for a
 * cancel: any status other than Success counts as a failed sign-in.
 */
namespace Solvane.Game.Accounts;

/// <summary>Links the account of a player's device by a code that only the game's server can use.</summary>
public sealed class GooglePlayMobileLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : SocialLinker(onSuccess, onError, onCancelled)
{
    public override SocialLinkType SocialType => SocialLinkType.GooglePlayMobile;

    protected override void OnStart()
    {
        GooglePlayLibrary library = GooglePlayLibrary.Instance;
        if (library.IsReady)
            library.Authenticate(quietly: library.IsAuthenticated, OnAuthCallback);
        else
            FailWithNotice(NotHere);
    }

    private void OnAuthCallback(GooglePlaySignInStatus status)
    {
        LogUtils.Log($"{GetType().Name}.OnAuthCallback() [status={status}]");
        if (status != GooglePlaySignInStatus.Success)
        {
            FailWithNotice(SignInFailed);
            return;
        }

        StoredSettings.GooglePlaySigninCancelled.Value = false;
        // Without the catch, an InvalidOperationException from the request would leave the link
        // without an end.
        try
        {
            GooglePlayLibrary.Instance.RequestServerSideAccess(
                DeploymentSettings.Current.GoogleClientId, forceRefreshToken: true, OnGetServerAuthCodeCallback);
        }
        catch (InvalidOperationException e)
        {
            LogUtils.LogException(e);
            FailWithNotice(SignInFailed);
        }
    }

    private void OnGetServerAuthCodeCallback(string? authCode)
    {
        // Logs only whether a code has come, not the code itself, which is a credential.
        LogUtils.Log($"{GetType().Name}.OnGetServerAuthCodeCallback() [authCode={!string.IsNullOrEmpty(authCode)}]");
        // The connection is checked only after the code, so a player who is linked already goes
        // through the sign-in too.
        if (string.IsNullOrEmpty(authCode))
            FailWithNotice(SignInFailed);
        else if (SharedSocialUtils.IsConnected(SocialType))
            OnAccountAlreadyConnected();
        else
            Register(new GooglePlayMobileRegisterTask(CurrentPlayer, authCode));
    }
}
