/*
 * Links an Apple account, with a new sign-in only where one is needed. A player with a known Apple
 * id has its credentials checked first; if they are still authorized, the account counts as
 * connected at once. Otherwise the library signs the player in, and the identity token from that
 * is registered. The state field tells callbacks, which come later, whether the step that they
 * belong to is still the current one.
 */
namespace Solvane.Game.Accounts;

public enum AppleLinkState
{
    Default = 0,
    CheckingCredentials = 1,
    Authenticating = 2,
    Authenticated = 3,
    Registering = 4,
    Registered = 5,
}

/// <summary>Links an account by a sign-in on the player's device. One that still counts needs no new sign-in.</summary>
public sealed class AppleLinker(Action? onSuccess, Action? onError, Action? onCancelled) : SocialLinker(onSuccess, onError, onCancelled)
{
    private AppleLinkState state;

    public override SocialLinkType SocialType => SocialLinkType.Apple;

    protected override void OnStart()
    {
        // Without the library the attempt ends here. CurrentPlayer must be set before this runs.
        if (AppleLibrary.Instance is not { } library)
            FailWithNotice(NotHere);
        else if (string.IsNullOrEmpty(CurrentPlayer!.AppleId))
            AttemptLogin(library);
        else
            CheckCredentials(library, CurrentPlayer.AppleId);
    }

    protected override void OnRegisterResult(object? sender, AccountEventRegisterArgs args)
    {
        base.OnRegisterResult(sender, args);
        // Set after the base call, so that Registered remains even if that call runs the cleanup,
        // which puts the state back to Default.
        state = AppleLinkState.Registered;
    }

    protected override void OnAccountAlreadyConnected()
    {
        base.OnAccountAlreadyConnected();
        state = AppleLinkState.Registered;
    }

    protected override void AdditionalCleanup() => state = AppleLinkState.Default;

    private void CheckCredentials(AppleLibrary library, string userId)
    {
        state = AppleLinkState.CheckingCredentials;
        library.GetCredentialState(
            userId,
            known =>
            {
                // The answer may come after AdditionalCleanup has set the state to Default; then
                // it must neither connect the account nor open a sign-in.
                if (state != AppleLinkState.CheckingCredentials)
                    OnError();
                else if (known == AppleCredentialState.Authorized)
                    OnAccountConnected();
                else
                    AttemptLogin(library);
            },
            error =>
            {
                Warn("get credential state", error);
                // A failed check does not end the linking: the player can still sign in anew.
                if (state == AppleLinkState.CheckingCredentials)
                    AttemptLogin(library);
                else
                    OnError();
            });
    }

    private void AttemptLogin(AppleLibrary library)
    {
        state = AppleLinkState.Authenticating;
        library.LogIn(AppleLoginOptions.IncludeFullName | AppleLoginOptions.IncludeEmail, OnSignedIn, error =>
        {
            Warn("sign in", error);
            // A player who has cancelled knows why it ended, so this goes to OnError and other
            // errors to FailWithNotice.
            if (error.Code == AppleAuthorizationError.Canceled)
                OnError();
            else
                FailWithNotice(SignInFailed);
        });
    }

    private void OnSignedIn(AppleCredential? credential)
    {
        if (state != AppleLinkState.Authenticating)
            LogUtils.LogWarning("State was not authenticating: " + state);
        if (credential == null)
        {
            FailWithNotice(SignInFailed);
            return;
        }

        state = AppleLinkState.Authenticated;
        // The token comes as bytes and is registered as text. A missing one and an empty one end
        // alike.
        string? token = credential.IdentityToken == null ? null : FileUtils.GetString(credential.IdentityToken);
        if (string.IsNullOrEmpty(token))
        {
            LogUtils.LogError("Missing Apple id token");
            FailWithNotice(SignInFailed);
            return;
        }

        state = AppleLinkState.Registering;
        // Asked only now, since the account may have been connected while the player was signing
        // in.
        if (SharedSocialUtils.IsConnected(SocialType))
            OnAccountAlreadyConnected();
        else
            Register(new AppleRegisterTask(CurrentPlayer, credential.UserId, token));
    }

    private static void Warn(string attempt, AppleError error) => LogUtils.LogWarning(
        $"Apple Linker: Error while trying to {attempt} {error.Code} {(int)error.Code}, {error.Description}, {error.FailureReason}");
}
