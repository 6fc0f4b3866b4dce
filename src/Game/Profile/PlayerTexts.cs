using System.Globalization;

namespace Solvane.Game.Profile;

/// <summary>What windows write about players and their cities, ready for a label.</summary>
[LanguageKeys]
public static class PlayerTexts
{
    private const string HqLevel = "leaderboard_hq_level";
    private const string NoHq = "leaderboard_no_hq";
    private const string NoAlliance = "player_info_no_alliance";

    public static string GetName(Player? player) => Label.Escape(FindLatestName(player?.UniqueId ?? 0) ?? player?.GetDisplayName() ?? "");

    /// <summary>For as long as the player is being asked for: a mere number may only mean that the name is not known yet.</summary>
    public static string GetChosenName(Player player) => SharedPlayerUtils.HasChangedName(player) ? GetName(player) : "";

    public static string GetName(City? city) => Label.Escape(city?.GetDisplayName() ?? "");

    /// <param name="name">As the server tells it: players without a name have a number.</param>
    public static string GetName(string? name) => Label.Escape(Player.GetDisplayName(name) ?? "");

    /// <param name="name">Null or empty where the server does not tell it.</param>
    /// <param name="playerUid">Stands in for the name.</param>
    public static string GetName(string? name, long playerUid) => Label.Escape(
        FindLatestName(playerUid)
        ?? (string.IsNullOrEmpty(name) && playerUid > 0 ? Player.GetDisplayName(playerUid) : Player.GetDisplayName(name, playerUid))
        ?? "");

    /// <summary>
    /// Of the player or an ally, whose new names are heard of at once. Rankings and troops keep the name that they were told with.
    /// </summary>
    public static string? FindLatestName(long playerUid)
    {
        Player? player = Player.GetCurrentPlayer();
        Player? known = player?.UniqueId == playerUid ? player
            : player?.HasAlliance() == true ? SharedAllianceUtils.GetAllianceContainer(player.GetAllianceUid())?.GetCachedPlayer(playerUid)
            : null;
        return known?.GetDisplayName() is { Length: > 0 } name ? name : null;
    }

    public static string GetPower(Player player) => SharedCostUtils.LargeValueFormat(KnownPower(player));

    /// <summary>
    /// The player's own power changes with every soldier; of others counts what the server tells, more than what
    /// is known of their armies here.
    /// </summary>
    public static long KnownPower(Player player) =>
        player.IsCurrentPlayer() || player.NetworkPower < 1 ? player.Power : player.NetworkPower;

    /// <summary>0 for a player without headquarters, or of whom only a list has told.</summary>
    public static int GetHeadquartersLevel(Player player) =>
        player.GetHome()?.GetHighestLevelStructureByBuildingType(StructureType.Headquarters)?.Level ?? 0;

    public static string GetHeadquarters(Player player) => GetHeadquartersLevel(player) is var level and > 0
        ? LanguageContext.GetText(HqLevel) + TextUtils.ColorTag(level.ToString(CultureInfo.CurrentCulture), TextUtils.orangeHex)
        : LanguageContext.GetText(NoHq);

    public static long CountCombatWins(Player player) =>
        player.GetCounterQuantity("player_combat_victories") + player.GetCounterQuantity("npc_combat_victories");

    public static string GetCombatWins(Player player) => SharedCostUtils.LargeValueFormat(CountCombatWins(player));

    public static string GetAllianceRank(Player player) =>
        player.HasAlliance() ? LanguageContextHelper.GetAllianceRankNameFromMold(player.AllianceRank?.subtype) ?? "" : "";

    public static string? GetAllianceTag(Player player) => FindAlliance(player)?.Tag ?? player.AllianceTag;

    public static string? GetAllianceName(Player player) => FindAlliance(player)?.Name ?? player.allianceName;

    /// <summary>"(TAG) Name", or that there is none.</summary>
    public static string GetAlliance(Player player) => player.HasAlliance()
        ? Label.Escape($"({GetAllianceTag(player)}) {GetAllianceName(player)}")
        : LanguageContext.GetText(NoAlliance);

    // What is known of allies bears the name that the alliance had when they were asked for.
    private static Alliance? FindAlliance(Player player) =>
        Player.GetCurrentPlayer() is { NetworkAlliance: { } own } reader && reader.IsFriendlyWith(player) ? own : player.NetworkAlliance;
}
