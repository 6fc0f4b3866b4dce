namespace Solvane.Game.Accounts;

public sealed class FacebookService : IFacebookService
{
    /// <summary>What the service is asked for: who the player is, and which friends play too.</summary>
    public static IReadOnlyList<string> RequestedPermissions { get; } = ["gaming_profile", FacebookAuthUtils.FriendsPermission];

    public IReadOnlyList<string> GetRequestedPermissions() => RequestedPermissions;
}
