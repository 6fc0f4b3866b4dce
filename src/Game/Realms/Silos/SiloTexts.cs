namespace Solvane.Game.Realms;

/// <summary>What windows write about a silo.</summary>
[LanguageKeys]
internal static class SiloTexts
{
    private const string PointsNeeded = "silo_points_needed";
    private const string PointsComeLate = "silo_points_late";

    public static string GetName(WorldMapSilo silo) =>
        GameScene.GetSiloDescription(new SiloDescriptions().GetSiloNameFromCoords(silo.X, silo.Y)) ?? TextUtils.Tile(silo.X, silo.Y);

    /// <summary>The silo is in the hands of the player's alliance, or it leads the fight for it.</summary>
    public static bool IsOwn(WorldMapSilo silo) =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() && silo.GetLeadingAllianceUid() == player.GetAllianceUid();

    public static string GetLeader(WorldMapSilo silo) => Label.Escape($"({silo.GetLeadingAllianceTag()})");

    /// <summary>How an alliance wins a silo, or the capital.</summary>
    public static string GetGoal(Location place, long points) =>
        $"{LanguageContext.GetText(PointsNeeded, SharedCostUtils.LargeValueFormat(points))}\n"
        + LanguageContext.GetText(PointsComeLate, TimeUtils.GetTimeDurationText(place.SecureSeconds));
}
