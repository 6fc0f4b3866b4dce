namespace Solvane.Game.Realms;

/// <summary>An alliance that fights for the capital, and how many dropships it has there.</summary>
public sealed record WonderContender(long AllianceUid, string Name, string Tag, int NumDropships)
{
    /// <summary>Those whose marches these are, the strongest first.</summary>
    public static List<WonderContender> Of(IEnumerable<RealmMarch> marches) =>
    [
        .. marches.Where(one => one.player.HasAlliance())
            .GroupBy(one => one.player.GetAllianceUid())
            .Select(one => Describe(one.First().player, one.Count()))
            .OrderByDescending(one => one.NumDropships),
    ];

    private static WonderContender Describe(Player player, int dropships) => new(
        player.GetAllianceUid(),
        player.NetworkAlliance?.Name ?? player.allianceName ?? "",
        PlayerTexts.GetAllianceTag(player) ?? "",
        dropships);
}
