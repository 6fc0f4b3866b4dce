namespace Solvane.GameModel.Data;

/// <summary>An account elsewhere that can be linked to the player's.</summary>
/// <param name="IdKey">What the server calls it.</param>
/// <param name="AddressKey">Where a reply has the address of its sign-in page; null when it is signed in to without one.</param>
/// <param name="GetId">Its id, as the player has it.</param>
/// <param name="SetId">Links it, or with null no more.</param>
public sealed record SocialAccount(string IdKey, string? AddressKey, Func<Player, string?> GetId, Action<Player, string?> SetId)
{
    private static readonly SocialAccount facebook =
        new("facebook_id", "facebook_url", player => player.FacebookId, (player, id) => player.FacebookId = id);

    private static readonly SocialAccount googlePlay =
        new("googleplay_id", "google_url", player => player.GooglePlayId, (player, id) => player.GooglePlayId = id);

    private static readonly Dictionary<SocialLinkType, SocialAccount> accounts = new()
    {
        [SocialLinkType.FacebookMobile] = facebook,
        [SocialLinkType.FacebookStandalone] = facebook,
        [SocialLinkType.FacebookCloud] = facebook,
        [SocialLinkType.GameCenter] = new("gamecenter_id", null, player => player.GameCenterId, (player, id) => player.GameCenterId = id),
        [SocialLinkType.GooglePlayMobile] = googlePlay,
        [SocialLinkType.GooglePlayStandalone] = googlePlay,
        [SocialLinkType.Steam] = new("steam_id", "steam_url", player => player.SteamId, (player, id) => player.SteamId = id),
        [SocialLinkType.Amazon] = new("amazon_id", "amazon_url", player => player.AmazonId, (player, id) => player.AmazonId = id),
        [SocialLinkType.Apple] = new("apple_id", null, player => player.AppleId, (player, id) => player.AppleId = id),
        [SocialLinkType.Epic] = new("epic_id", "epic_url", player => player.EpicId, (player, id) => player.EpicId = id),
        [SocialLinkType.Tarnwick] = new("tarnwick_id", "tarnwick_url", player => player.TarnwickId, (player, id) => player.TarnwickId = id),
    };

    public static IReadOnlyDictionary<SocialLinkType, SocialAccount> All => accounts;

    /// <summary>Null for a type that this client does not know.</summary>
    public static SocialAccount? Find(SocialLinkType type) => accounts.GetValueOrDefault(type);

    public static SocialAccount? Find(string? idKey) => accounts.Values.FirstOrDefault(account => account.IdKey == idKey);
}
