/*
 * Runs one Facebook sign-in and reports its end to the handlers given to the constructor. Start
 * logs in, and the reply is checked for an error, for a cancel and then for a profile permission.
 * If that permission is missing, the access token is refreshed, and if it is missing still, Start
 * runs again with the same permissions. The retry count lives as long as the object and is not
 * reset, so each sign-in needs a new instance.
 */
namespace Solvane.Game.Accounts;

public delegate void DeclinedPermissionsDelegate(FacebookResult result, IReadOnlyList<string> declined);

/// <summary>
/// One sign-in, with a second try when the player has not allowed what the game cannot do without. It ends with a login, a cancel or an
/// error; what was declined is told before.
/// </summary>
public sealed class FacebookAuthCallback(
    Action<string?>? onError, DeclinedPermissionsDelegate? onDeclinedPermissions,
    Action<FacebookResult>? onLogin, Action<FacebookResult>? onLoginCancelled)
{
    /// <summary>
    /// Counts logins that come back without a profile permission: the first leads to a refresh, the
    /// second to onError.
    /// </summary>
    private const int Tries = 2;

    private IReadOnlyList<string> requestedPermissions = [];
    private int permissionRetry;

    public void Start(IReadOnlyList<string> requested)
    {
        // Kept for the second Start after a refresh that did not help, and for working out what
        // was declined.
        requestedPermissions = requested;
        try
        {
            FacebookLibrary.Instance.LogOut();
            FacebookLibrary.Instance.LogIn(requested, OnFacebookAuthCallback);
        }
        catch (Exception e)
        {
            LogUtils.LogException(e);
            OnErrorCallback("Facebook Auth Callback: Unable to login");
        }
    }

    /// <summary>
    /// Needs an earlier Start, whose permissions are requested again if the refresh brings no
    /// profile permission.
    /// </summary>
    public void RefreshPermissions() => FacebookLibrary.Instance.RefreshAccessToken(OnAccessTokenRefreshedMobile);

    private void OnFacebookAuthCallback(FacebookResult result)
    {
        FacebookLibrary library = FacebookLibrary.Instance;
        LogUtils.Log($"Facebook Auth Callback received [Initialised={library.IsReady}, LoggedIn={library.IsLoggedIn}, "
            + $"result=[error={result.Error}, cancelled={result.Cancelled}]]");
        if (!HandleResult(result))
            return;
        // With no token in the result or the library, the permission check is skipped and Finish
        // decides by IsLoggedIn alone.
        if ((result.AccessToken ?? library.CurrentAccessToken) is { } token)
        {
            FacebookAuthUtils.LogCurrentPermissions(token);
            if (!FacebookAuthUtils.HasProfilePermission(token))
            {
                AskAgain(result, token);
                return;
            }
        }

        Finish(result);
    }

    private void AskAgain(FacebookResult result, FacebookToken token)
    {
        string report = "FB: Permissions missing";
        if (token.Permissions.Count > 0)
        {
            // If "gaming_profile" and "user_friends" were requested and only "user_friends" was
            // granted, this holds "gaming_profile". A token with no permissions at all skips this
            // step, so onDeclinedPermissions is not called for it.
            List<string> declined = [.. requestedPermissions.Where(one => !FacebookAuthUtils.HasPermission(token, one))];
            onDeclinedPermissions?.Invoke(result, declined);
            report = "FB: Profile permission(s) missing: not granted: " + string.Concat(declined.Select(one => one + ", "));
        }

        KelmLogger.Log(report, LogLevel.Warning, KelmCategory.Social);
        if (++permissionRetry == Tries)
            OnErrorCallback("Permissions failed to refresh");
        else
            RefreshPermissions();
    }

    private void OnAccessTokenRefreshedMobile(FacebookResult result)
    {
        if (!HandleResult(result))
            return;
        if (FacebookAuthUtils.HasProfilePermission())
        {
            Finish(result);
            return;
        }

        KelmLogger.Log("FB: Refresh Access Token Failed", LogLevel.Warning, KelmCategory.Social);
        Start(requestedPermissions);
    }

    /// <summary>
    /// A reply without an error still counts as a cancel when the library is not logged in
    /// afterwards.
    /// </summary>
    private void Finish(FacebookResult result) => (FacebookLibrary.Instance.IsLoggedIn ? onLogin : onLoginCancelled)?.Invoke(result);

    /// <summary>
    /// True only for a success. Otherwise the handler for the cancel or error has been called
    /// already, so the caller must simply return.
    /// </summary>
    private bool HandleResult(FacebookResult? result)
    {
        switch (FacebookAuthUtils.ValidateResult(result, out string? error))
        {
            case FacebookApiResult.Success:
                return true;
            case FacebookApiResult.Cancelled:
                onLoginCancelled?.Invoke(result!);
                return false;
            default:
                OnErrorCallback(error);
                return false;
        }
    }

    private void OnErrorCallback(string? error)
    {
        onError?.Invoke(error);
        if (error != null)
            KelmLogger.Log("FB Error: " + error, LogLevel.Error, KelmCategory.Social);
    }
}
