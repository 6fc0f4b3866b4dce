/*
 * Sorts a Facebook reply into success, cancel or error, and tells which permissions an access
 * token carries. FacebookAuthCallback uses both to decide how a sign-in goes on. The overloads
 * without a token read the library's current one, and a null token counts as having no permission.
 */
namespace Solvane.Game.Accounts;

public enum FacebookApiResult
{
    Success = 0,
    Cancelled = 1,
    Error = 2,
}

/// <summary>What a player has allowed when signing in.</summary>
public static class FacebookAuthUtils
{
    public const string FriendsPermission = "user_friends";

    /// <summary>
    /// Any one of these names is enough, and upper and lower case must match.
    /// </summary>
    private static readonly string[] profilePermissions = ["gaming_profile", "user_profile", "GamingProfile", "UserProfile"];

    /// <summary>
    /// An error wins over a cancel, and a reply with neither still fails when its RawResult is
    /// empty. The error text is null only on success.
    /// </summary>
    public static FacebookApiResult ValidateResult(FacebookResult? result, out string? error)
    {
        error = result == null ? "Null response" : result.Error;
        if (!string.IsNullOrEmpty(error))
            return FacebookApiResult.Error;
        // The result cannot be null here, as null was given the text "Null response" and has
        // returned above.
        if (result!.Cancelled)
        {
            error = "Cancelled";
            return FacebookApiResult.Cancelled;
        }

        error = string.IsNullOrEmpty(result.RawResult) ? "Empty response" : null;
        return error == null ? FacebookApiResult.Success : FacebookApiResult.Error;
    }

    public static bool HasProfilePermission(FacebookToken? token) => token?.Permissions.Any(profilePermissions.Contains) == true;

    public static bool HasProfilePermission() => HasProfilePermission(FacebookLibrary.Instance.CurrentAccessToken);

    public static bool HasPermission(FacebookToken? token, string name) => token?.Permissions.Contains(name) == true;

    public static bool HasPermission(string name) => HasPermission(FacebookLibrary.Instance.CurrentAccessToken, name);

    public static void LogCurrentPermissions(FacebookToken? token) =>
        LogUtils.Log(token == null
            ? "No CurrentAccessToken"
            : "permissions: " + string.Concat(token.Permissions.Select(one => one + ", ")));
}
