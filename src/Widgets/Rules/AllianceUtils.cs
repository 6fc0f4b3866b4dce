using static Solvane.GameModel.Rules.SharedLandmarkUtils;

namespace Solvane.Widgets;

/// <summary>How others stand to the player's alliance, and what the capital landmark is doing.</summary>
public static class AllianceUtils
{
    /// <summary>Whether there is somebody else in the player's alliance, as far as it is known.</summary>
    public static bool HasAllies() => Player.GetCurrentPlayer() is { } player && player.HasAlliance()
        && Player.GetAllianceContainer(player.GetAllianceUid())?.GetCachedAllianceWithoutLookup() is not { NetworkMemberCount: 1 };

    public static Colour AllianceColor(Player? currentPlayer, Player targetPlayer) =>
        ColorOf(currentPlayer?.GetAlignmentWith(targetPlayer));

    public static Colour AllianceColor(Player? currentPlayer, string? targetAllianceTag) =>
        ColorOf(GetAlignment(currentPlayer, targetAllianceTag));

    /// <summary>The colour of a side, wherever it is told by one; null counts as the enemy's.</summary>
    public static Colour ColorOf(PlayerAlignmentType? alignment) => alignment switch
    {
        PlayerAlignmentType.Friendly => TextUtils.friendlyColor,
        PlayerAlignmentType.NonAggression => TextUtils.pactColor,
        _ => TextUtils.enemyColor,
    };

    /// <summary>The same for tags in texts.</summary>
    public static string HexOf(PlayerAlignmentType? alignment) => alignment switch
    {
        PlayerAlignmentType.Friendly => TextUtils.friendlyHex,
        PlayerAlignmentType.NonAggression => TextUtils.pactHex,
        _ => TextUtils.enemyHex,
    };

    public static string AllianceColorHex(Player? currentPlayer, string? targetAllianceTag) =>
        HexOf(GetAlignment(currentPlayer, targetAllianceTag));

    public static string AllianceColorHex(Player currentPlayer, Player otherPlayer) => HexOf(currentPlayer.GetAlignmentWith(otherPlayer));

    public static CapitalCityStatusType GetMothershipState(Location location)
    {
        if (location.LockTime < 1)
            return CapitalCityStatusType.Contested;
        return TimerManager.GetServerTimeSeconds() < location.LockTime ? CapitalCityStatusType.Secured : CapitalCityStatusType.Controlled;
    }

    /// <summary>The marches of a grid's players, and our own, that fight for a landmark now.</summary>
    public static List<RealmMarch> GetMotherShipContestingMarches(Location location, RealmGridData grid) =>
    [
        .. from player in (grid.GetPlayers() ?? []).Append(Player.GetCurrentPlayer()).OfType<Player>()
           where player.GetRealmUid() == location.Realm
           from march in player.marches
           where IsContesting(march, location)
           select new RealmMarch(player, march),
    ];

    /// <summary>The same, as far as the map shows them.</summary>
    public static List<RealmMarch> GetMotherShipContestingMarches(Location location)
    {
        RealmCache? realm = SharedPlayerUtils.GetRealmController()?.GetRealmCache(location.Realm, autoRequestRealm: false);
        return
        [
            .. from x in Enumerable.Range(location.X - CapitalReach, (2 * CapitalReach) + 1)
               from y in Enumerable.Range(location.Y - CapitalReach, (2 * CapitalReach) + 1)
               let shown = realm?.GetMarchCache().GetMarchByDestination(x, y, MarchStage.Interacting)
               where shown != null && IsContesting(shown.march, location)
               select shown,
        ];
    }

    public static int GetNumMotherShipContestingMarches(Location location, RealmGridData grid, string tag) =>
        CountOf(tag, GetMotherShipContestingMarches(location, grid));

    public static int GetNumMotherShipContestingMarches(Location location, string tag) =>
        CountOf(tag, GetMotherShipContestingMarches(location));

    /// <summary>Whether the capital can be won from this tile.</summary>
    public static bool IsGroundOfCapital(int x, int y) =>
        SharedWonderUtils.GetCapitalTile() is { } capital && IsBeside(x, y, capital.x, capital.y);

    /// <summary>Whether the tile is one of those around the capital, which stands on the other one.</summary>
    public static bool IsBeside(int x, int y, int landmarkX, int landmarkY) =>
        Math.Abs(x - landmarkX) <= CapitalReach && Math.Abs(y - landmarkY) <= CapitalReach;

    private static int CountOf(string tag, List<RealmMarch> marches) => marches.Count(march => march.player.NetworkAlliance?.Tag == tag);

    private static bool IsContesting(March march, Location location) =>
        march is { Stage: MarchStage.Interacting, Intent: MarchIntent.Secure }
        && IsBeside(march.DestinationX, march.DestinationY, location.X, location.Y);

    // Tags are all that lists of strangers tell, so alliances are compared by tag.
    private static PlayerAlignmentType GetAlignment(Player? currentPlayer, string? tag)
    {
        if (currentPlayer == null)
        {
            LogUtils.LogError("Supplied currentPlayer is null");
            return PlayerAlignmentType.Enemy;
        }
        if (!currentPlayer.HasAlliance() || string.IsNullOrEmpty(tag))
            return PlayerAlignmentType.Enemy;
        if (currentPlayer.NetworkAlliance is not { } alliance)
            LogUtils.LogError("Supplied currentPlayer has no NetworkAlliance");
        else if (alliance.napAlliances.Exists(one => one.Tag == tag))
            return PlayerAlignmentType.NonAggression;
        return tag == (currentPlayer.NetworkAlliance?.Tag ?? currentPlayer.AllianceTag)
            ? PlayerAlignmentType.Friendly
            : PlayerAlignmentType.Enemy;
    }
}
