/*
 * Decides how a player or an alliance tag stands to the current player, and turns that into a
 * colour or its hex text. The tag overloads go through GetAlignment, which answers Friendly,
 * NonAggression or Enemy, and whatever cannot be determined ends as Enemy. Apart from that,
 * GetMothershipState reads the state of the capital from its lock time.
 */
namespace Solvane.Game.Localization;

/// <summary>How others stand to the player's alliance, and what the capital landmark is doing.</summary>
public static class AllianceUtils
{
    public static Colour AllianceColor(Player? currentPlayer, Player targetPlayer)
    {
        // Without an alliance the target counts as an enemy, and no tag is compared.
        if (!targetPlayer.HasAlliance())
            return TextUtils.enemyColor;
        string? tag = targetPlayer.NetworkAlliance?.Tag;
        // The tag of the loaded alliance goes first; the one noted on the player serves when that
        // is missing or empty.
        return AllianceColor(currentPlayer, string.IsNullOrEmpty(tag) ? targetPlayer.AllianceTag : tag);
    }

    public static Colour AllianceColor(Player? currentPlayer, string? targetAllianceTag) => GetAlignment(currentPlayer, targetAllianceTag) switch
    {
        PlayerAlignmentType.Friendly => TextUtils.friendlyColor,
        PlayerAlignmentType.NonAggression => TextUtils.pactColor,
        _ => TextUtils.enemyColor,
    };

    public static string AllianceColorHex(Player? currentPlayer, string? targetAllianceTag) => ToHex(GetAlignment(currentPlayer, targetAllianceTag));

    /// <summary>
    /// With both players at hand the alignment comes from the player's own method, not from
    /// comparing tags.
    /// </summary>
    public static string AllianceColorHex(Player currentPlayer, Player otherPlayer) => ToHex(currentPlayer.GetAlignmentWith(otherPlayer));

    public static CapitalCityStatusType GetMothershipState(Location location)
    {
        // With a lock time of 0 the place is contested. With one of 5000 it is secured at server
        // second 4999 and controlled from 5000 on.
        if (location.LockTime < 1)
            return CapitalCityStatusType.Contested;
        return TimerManager.GetServerTimeSeconds() < location.LockTime ? CapitalCityStatusType.Secured : CapitalCityStatusType.Controlled;
    }

    private static string ToHex(PlayerAlignmentType alignment) => alignment switch
    {
        PlayerAlignmentType.Friendly => TextUtils.friendlyHex,
        PlayerAlignmentType.NonAggression => TextUtils.pactHex,
        _ => TextUtils.enemyHex,
    };

    // Tags are all that lists of strangers tell, so alliances are compared by tag.
    private static PlayerAlignmentType GetAlignment(Player? currentPlayer, string? tag)
    {
        if (currentPlayer == null)
        {
            FrameworkLogger.Error("Supplied currentPlayer is null");
            return PlayerAlignmentType.Enemy;
        }
        // Checked before the tags are compared, so that a missing tag never matches another
        // missing one.
        if (!currentPlayer.HasAlliance() || string.IsNullOrEmpty(tag))
            return PlayerAlignmentType.Enemy;
        // Only logged, not given up: pacts are unknown then, but the player's own tag can still be
        // compared below.
        if (currentPlayer.NetworkAlliance is not { } alliance)
            FrameworkLogger.Error("Supplied currentPlayer has no NetworkAlliance");
        else if (alliance.napAlliances.Exists(one => one.Tag == tag))
            return PlayerAlignmentType.NonAggression;
        return tag == (currentPlayer.NetworkAlliance?.Tag ?? currentPlayer.AllianceTag) ? PlayerAlignmentType.Friendly : PlayerAlignmentType.Enemy;
    }
}
