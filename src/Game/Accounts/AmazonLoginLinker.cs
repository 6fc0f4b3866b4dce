/*
 * Links an Amazon account through a chain of login events. OnStart asks for authorization; the
 * Auth event leads to the request for a token, the Token event stores it, and the User event
 * registers the account with it. AdditionalCleanup takes the handler off the shared manager again.
 */
namespace Solvane.Game.Accounts;

/// <summary>Links an account whose sign-in reports each step by itself.</summary>
public sealed class AmazonLoginLinker(Action? onSuccess, Action? onError, Action? onCancelled)
    : SocialLinker(onSuccess, onError, onCancelled)
{
    private string? accessToken;

    public override SocialLinkType SocialType => SocialLinkType.Amazon;

    protected override void OnStart()
    {
        // Added before Authorize, so that no event of this sign-in can be missed.
        AmazonLoginManager.Instance.OnLoginEvent.Add(OnLogin);
        AmazonLoginManager.Instance.Authorize();
    }

    protected override void AdditionalCleanup() => AmazonLoginManager.Instance.OnLoginEvent.Remove(OnLogin);

    private void OnLogin(object? sender, AmazonLoginEventArgs args)
    {
        // A successful Token event carries the token itself as its message, which must not get
        // into the log.
        string? told = args is { type: AmazonLoginType.Token, result: AmazonCallbackResult.Success } ? "a token" : args.message;
        LogUtils.Log($"Amazon {args.type}: {args.result} => {told}");
        switch (args)
        {
            // The result is looked at before the type, so an error or a cancelling ends the chain
            // at whichever step it comes.
            case { result: AmazonCallbackResult.Error }:
                FailWithNotice(SignInFailed);
                break;
            case { result: AmazonCallbackResult.Cancelled }:
                OnError();
                break;
            case { type: AmazonLoginType.Auth }:
                AmazonLoginManager.Instance.RequestToken();
                break;
            case { type: AmazonLoginType.Token }:
                accessToken = args.message;
                break;
            case { type: AmazonLoginType.User }:
                OnUser(args.message);
                break;
        }
    }

    private void OnUser(string? userId)
    {
        // The User event counts only after the Token event: if it came first, accessToken would
        // still be null and the sign-in would fail. The user id must be there, but only the token
        // goes into the task.
        if (string.IsNullOrEmpty(userId) || string.IsNullOrEmpty(accessToken))
        {
            LogUtils.LogError(string.IsNullOrEmpty(userId) ? "No user id provided" : "No access token");
            FailWithNotice(SignInFailed);
        }
        else if (SharedSocialUtils.IsConnected(SocialType))
        {
            OnAccountAlreadyConnected();
        }
        else
        {
            Register(new AmazonRegisterTask(CurrentPlayer, accessToken));
        }
    }
}
