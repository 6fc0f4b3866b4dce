/*
 * Links accounts whose sign-in happens on a page in the browser. BrowserCodeLinker starts a
 * BrowserSignIn and gets a code back, from which the derived class makes the register task for its
 * kind; Register then sends it. Derived classes can also change what happens with the code, or let
 * the player say that they are done.
 */
namespace Solvane.Game.Accounts;

/// <summary>Links an account with which the player signs in in the browser.</summary>
public abstract class BrowserCodeLinker(SocialLinkType socialType, Action? onSuccess, Action? onError, Action? onCancelled)
    : SocialLinker(onSuccess, onError, onCancelled)
{
    private BrowserSignIn? signIn;

    public sealed override SocialLinkType SocialType => socialType;

    /// <summary>
    /// When true, the box has a button to continue as well as one to cancel. When false, the
    /// sign-in goes on once the server tells that it is done.
    /// </summary>
    protected virtual bool AsksPlayer => false;

    protected override void OnStart()
    {
        signIn = new BrowserSignIn(SocialType, OnSignedIn, OnError, OnCancel) { AsksPlayer = AsksPlayer };
        signIn.Start(CurrentPlayer!);
    }

    /// <summary>
    /// What the server has told is null when the player said that they were done, so overrides must
    /// allow for that.
    /// </summary>
    protected virtual void OnSignedIn(string code, NetworkPlayerThirdPartyEvent? done)
    {
        if (SharedSocialUtils.IsConnected(SocialType))
            OnAccountAlreadyConnected();
        else
            Register(CreateRegisterTask(code));
    }

    protected abstract ThirdPartyRegisterTask CreateRegisterTask(string code);

    /// <summary>
    /// Stop calls none of the callbacks, and does nothing when the sign-in has ended already, so
    /// cleaning up is possible from within a callback too. The field is null if OnStart has not
    /// run.
    /// </summary>
    protected override void AdditionalCleanup() => signIn?.Stop();
}

/// <summary>Links the account that the maker of the game has for its players.</summary>
public sealed class TarnwickOidcLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : BrowserCodeLinker(SocialLinkType.Tarnwick, onSuccess, onError, onCancelled)
{
    protected override bool AsksPlayer => true;

    /// <summary>
    /// Registers without asking whether such an account is connected already, unlike the base
    /// class.
    /// </summary>
    protected override void OnSignedIn(string code, NetworkPlayerThirdPartyEvent? done) => Register(CreateRegisterTask(code));

    protected override ThirdPartyRegisterTask CreateRegisterTask(string code) => new TarnwickRegisterTask(CurrentPlayer, code);
}

public sealed class GooglePlayPCLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : BrowserCodeLinker(SocialLinkType.GooglePlayStandalone, onSuccess, onError, onCancelled)
{
    protected override ThirdPartyRegisterTask CreateRegisterTask(string code) => new GooglePlayPCRegisterTask(CurrentPlayer, code);
}

/// <summary>Links the account to which the content packs belong that the player has bought there.</summary>
public sealed class SteamPCLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : BrowserCodeLinker(SocialLinkType.Steam, onSuccess, onError, onCancelled)
{
    protected override ThirdPartyRegisterTask CreateRegisterTask(string code) => new SteamRegisterTask(CurrentPlayer, code);
}

/// <summary>What the sign-in gives finds the player's friends as well.</summary>
public sealed class FacebookPCLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : BrowserCodeLinker(SocialLinkType.FacebookStandalone, onSuccess, onError, onCancelled)
{
    protected override void OnSignedIn(string code, NetworkPlayerThirdPartyEvent? done)
    {
        // Comes before the base call, so that the token is handed over even when the account turns
        // out to be connected and nothing is registered.
        FacebookLibrary.Instance.TakeToken(done?.accessToken, done?.id);
        base.OnSignedIn(code, done);
    }

    protected override ThirdPartyRegisterTask CreateRegisterTask(string code) => new FacebookPCRegisterTask(CurrentPlayer, code);
}
