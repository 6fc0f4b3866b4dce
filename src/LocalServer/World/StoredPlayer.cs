namespace Solvane.LocalServer.World;

/// <summary>What the server asks of players whom it does not visit: it reads their documents as they are stored.</summary>
internal static class StoredPlayer
{
    public static string? GetPlayerName(this JsonData player) => player["name"].GetString(warn: false);

    public static int GetPortrait(this JsonData player) => Math.Max(0, player["player_icon"].GetInt(warn: false));

    /// <summary>The level of the headquarters.</summary>
    public static int GetCoreLevel(this JsonData player) => player["core_level"].GetInt(warn: false);

    public static long GetPower(this JsonData player) => player["power"].GetLong(warn: false);

    public static JsonData GetHome(this JsonData player) => player["cities"]![0]!;

    /// <summary>Where the player is now, be it the own realm or another.</summary>
    public static long GetRealm(this JsonData player) => player["realm"].GetLong(warn: false);

    /// <summary>Where the player lives, or is going to when the next sign-in lets the home arrive from a realm that has closed.</summary>
    public static long GetHomeRealm(this JsonData player)
    {
        JsonData home = player.GetHome();
        long next = home["teleporting"].GetBoolean(warn: false) ? home["teleport_realm"].GetLong(warn: false) : 0;
        return next > 0 ? next : player["home_realm"].GetLong(warn: false);
    }

    public static bool HasAlliance(this JsonData player) => player["alliance"] != null;

    public static long GetAlliance(this JsonData player) => player["alliance"].GetLong(warn: false);

    public static string? GetAllianceRank(this JsonData player) => player["alliance_rank"].Get(WireWords.Subtype).GetString(warn: false);

    public static string? GetTitle(this JsonData player) => player["title"].Get(WireWords.Subtype).GetString(warn: false);
}
