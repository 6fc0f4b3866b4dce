/*
 * Starts a Facebook sign-in over again, either after asking the service to withdraw the granted
 * permissions or after the player has declined the friends permission. Both ways lead to a new
 * FacebookAuthCallback, which gets the caller's four handlers and reports through them. Nothing is
 * kept here between calls.
 */
namespace Solvane.Game.Accounts;

/// <summary>What features want of the sign-in that finds friends.</summary>
[LanguageKeys]
public static class FacebookAuth
{
    private const string FacebookFriendsPermissionTitle = "facebook_friends_permission_title";
    private const string FacebookFriendsPermissionQuery = "facebook_friends_permission_query";

    /// <summary>
    /// True also when there is no current player; only a player whose FacebookId is null or empty
    /// counts as not linked.
    /// </summary>
    public static bool IsLinked => Player.GetCurrentPlayer() is not { } player || !string.IsNullOrEmpty(player.FacebookId);

    /// <summary>Forgets what the player has allowed, and asks anew.</summary>
    public static void ForceRefreshPermissions(
        Action<string?>? onError, DeclinedPermissionsDelegate? onDeclinedPermissions,
        Action<FacebookResult>? onLogin, Action<FacebookResult>? onLoginCancelled)
    {
        if (!FacebookLibrary.Instance.IsLoggedIn)
        {
            LogUtils.LogWarning("No permissions cleared, log back in.");
            LogIn();
            return;
        }

        // The new sign-in sits in the callback, so it starts only once the request is answered,
        // whatever the answer is.
        FacebookLibrary.Instance.Request("me/permissions", "DELETE", _ =>
        {
            LogUtils.LogWarning("Permissions cleared, log back in.");
            LogIn();
        });
        // Comes after the request, which is thus made while the library is still logged in.
        FacebookLibrary.Instance.LogOut();

        void LogIn() => new FacebookAuthCallback(onError, onDeclinedPermissions, onLogin, onLoginCancelled).Start(
            FacebookService.RequestedPermissions);
    }

    /// <summary>Without the friends there are no gifts from them, so the player is asked once more.</summary>
    public static void DefaultHandleDeclinedPermissions(
        IReadOnlyList<string> declined, Action<string?>? onError, DeclinedPermissionsDelegate? onDeclinedPermissions,
        Action<FacebookResult>? onLogin, Action<FacebookResult>? onLoginCancelled)
    {
        // With only "gaming_profile" declined nothing happens here: no question is shown and no
        // handler is called.
        if (declined.Contains(FacebookAuthUtils.FriendsPermission))
        {
            Notices.Ask(FacebookFriendsPermissionTitle, FacebookFriendsPermissionQuery, () =>
                new FacebookAuthCallback(onError, onDeclinedPermissions, onLogin, onLoginCancelled).Start(
                    FacebookService.RequestedPermissions));
        }
    }
}
