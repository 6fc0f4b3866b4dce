namespace Solvane.GameModel.Tasks;

/// <summary>How friends of one platform are asked for and collected from.</summary>
/// <param name="Type">The platform.</param>
/// <param name="Poll">Asks which friends play.</param>
/// <param name="Collect">Takes a friend's gift of the day.</param>
/// <param name="IdKey">Names the friend.</param>
/// <param name="GetId">The friend's id there.</param>
public sealed record FriendPlatform(FriendSocialType Type, string Poll, string Collect, string IdKey, Func<Friend, string?> GetId)
{
    public static readonly FriendPlatform Facebook =
        new(FriendSocialType.Facebook, "poll_facebook_friends", "collect_facebook_friend", "facebook_id", friend => friend.FacebookId);

    public static readonly FriendPlatform Steam =
        new(FriendSocialType.Steam, "poll_steam_friends", "collect_steam_friend", "steam_id", friend => friend.SteamId);

    public static readonly FriendPlatform Epic =
        new(FriendSocialType.Epic, "poll_epic_friends", "collect_epic_friend", "epic_id", friend => friend.EpicId);

    /// <summary>Null for a platform that friends cannot be known from.</summary>
    public static FriendPlatform? Find(FriendSocialType type) => type switch
    {
        FriendSocialType.Facebook => Facebook,
        FriendSocialType.Steam => Steam,
        FriendSocialType.Epic => Epic,
        _ => null,
    };
}
