namespace Solvane.GameModel.Rules;

/// <summary>Rules about who grants titles, and to whom.</summary>
public static class SharedTitleUtils
{
    private const long Nobody = -1;

    /// <summary>Grants in the name of the alliance, or of the player where there is none.</summary>
    public static void GrantTitle(Player player, string titleSubtype, long allianceUid, long playerUid)
    {
        if (allianceUid < 1)
            GrantTitleByPlayer(player, titleSubtype, playerUid);
        else
            GrantTitleByAlliance(player, titleSubtype, allianceUid);
    }

    public static void GrantTitleByAlliance(Player player, string titleSubtype, long allianceUid)
    {
        if (Find(titleSubtype) is { } title)
            GrantTitleByAlliance(player, title, allianceUid);
    }

    public static void GrantTitleByAlliance(Player player, Title title, long allianceUid) => Grant(player, title, allianceUid, Nobody);

    public static void GrantTitleByPlayer(Player player, string titleSubtype, long playerUid)
    {
        if (Find(titleSubtype) is { } title)
            GrantTitleByPlayer(player, title, playerUid);
    }

    public static void GrantTitleByPlayer(Player player, Title title, long playerUid) => Grant(player, title, Nobody, playerUid);

    public static string? GetRealmLeaderTitle(string? defaultTitleSubtype) =>
        ServerConfigKeys.MothershipLeaderTitle.Or(defaultTitleSubtype!);

    /// <summary>Whether the player leads the realm, as far as the server says which title its leader has.</summary>
    public static bool IsRealmLeader(Player player) => player.Title is { } title && title.subtype == GetRealmLeaderTitle(null);

    /// <summary>Whether the player decides about the other's title. Rulers do so in their own realm, and nobody takes theirs.</summary>
    public static bool RulesOver(Player player, Player other) =>
        IsRealmLeader(player) && !IsRealmLeader(other) && player.GetRealmUid() == other.GetRealmUid();

    /// <summary>The seconds for which a granted title cannot be taken away.</summary>
    public static int GetTitleLockTime(int defaultTime = 3600) => ServerConfigKeys.TitleLock.Or(defaultTime);

    /// <summary>The seconds until a title can be taken away; below 1 it can.</summary>
    public static long GetLockRemaining(Title title) => title.GrantedTime + GetTitleLockTime() - TimerManager.GetServerTimeSeconds();

    public static bool IsLocked(Title? title) => title != null && GetLockRemaining(title) > 0;

    private static Title? Find(string subtype)
    {
        var title = (Title?)MoldManager.Get()?.GetMold<TitleMold>(subtype);
        if (title == null)
            LogUtils.LogError("Unable to grant title as it's missing: " + subtype);
        return title;
    }

    private static void Grant(Player player, Title title, long allianceUid, long playerUid)
    {
        (title.GrantedByAlliance, title.GrantedByPlayer) = (allianceUid, playerUid);
        title.GrantedTime = TimerManager.GetServerTimeSeconds();
        player.Title = title;
    }
}
