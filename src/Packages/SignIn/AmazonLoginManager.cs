namespace Solvane.Packages.SignIn;

public enum AmazonLoginType
{
    Auth = 0,
    Token = 1,
    User = 2,
    SignOut = 3,
}

public enum AmazonCallbackResult
{
    Success = 0,
    Error = 1,
    Cancelled = 2,
}

/// <param name="type">The step that has ended.</param>
/// <param name="result">How.</param>
/// <param name="message">The token, the user's id, or what went wrong.</param>
public sealed class AmazonLoginEventArgs(AmazonLoginType type, AmazonCallbackResult result, string? message) : EventArgs
{
    public readonly AmazonLoginType type = type;
    public readonly AmazonCallbackResult result = result;
    public readonly string? message = message;
}

/// <summary>
/// Takes what the sign-in of some players' devices reports, step by step, and tells it as events. This program runs on none of them, so it
/// answers at once that nobody can sign in.
/// </summary>
public class AmazonLoginManager
{
    private string? accessToken;

    public static AmazonLoginManager Instance { get; set; } = new();

    public EventSlot<AmazonLoginEventArgs> OnLoginEvent { get; } = new();

    public bool HasToken => accessToken != null;

    public virtual void Authorize() => OnAuthorizeError("The sign-in is not part of this build.");

    public virtual void RequestToken() => OnTokenError("The sign-in is not part of this build.");

    public virtual void SignOut() => accessToken = null;

    public void SetAccessToken(string? token)
    {
        accessToken = token;
        FireEvent(new AmazonLoginEventArgs(AmazonLoginType.Token, AmazonCallbackResult.Success, token));
    }

    public void OnAuthorizeSuccess() => Fire(AmazonLoginType.Auth, AmazonCallbackResult.Success);

    public void OnAuthorizeError(string? error) => Fire(AmazonLoginType.Auth, AmazonCallbackResult.Error, error);

    public void OnAuthorizeCancelled(string? reason) => Fire(AmazonLoginType.Auth, AmazonCallbackResult.Cancelled, reason);

    public void OnTokenError(string? error) => Fire(AmazonLoginType.Token, AmazonCallbackResult.Error, error);

    public void OnUserSuccess(string? userId) => Fire(AmazonLoginType.User, AmazonCallbackResult.Success, userId);

    public void OnUserError(string? error) => Fire(AmazonLoginType.User, AmazonCallbackResult.Error, error);

    public void OnSignOutSuccess() => Fire(AmazonLoginType.SignOut, AmazonCallbackResult.Success);

    public void OnSignOutError(string? error) => Fire(AmazonLoginType.SignOut, AmazonCallbackResult.Error, error);

    public void FireEvent(AmazonLoginEventArgs args) => OnLoginEvent.Post(this, args);

    private void Fire(AmazonLoginType type, AmazonCallbackResult result, string? message = null) =>
        FireEvent(new AmazonLoginEventArgs(type, result, message));
}
