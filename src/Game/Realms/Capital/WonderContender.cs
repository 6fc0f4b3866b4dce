namespace Solvane.Game.Realms;

/// <summary>
/// An alliance that fights for the capital: how many dropships it has there, and the points that earlier ones have brought.
/// </summary>
public sealed record WonderContender(long AllianceUid, string Name, string Tag, int NumDropships, int Points)
{
    /// <summary>The players whose marches these are, the strongest first, and then those who have left with points.</summary>
    public static List<WonderContender> Of(Location capital, IEnumerable<RealmMarch> marches)
    {
        ILookup<long, Player> present = marches.Where(one => one.player.HasAlliance())
            .ToLookup(one => one.player.GetAllianceUid(), one => one.player);
        return
        [
            .. present.Select(group => Describe(group.First(), group.Count(), capital.GetAllianceControl(group.Key)?.Points ?? 0))
                .Concat(capital.allianceControl.Where(control => !present.Contains(control.Alliance)).Select(Describe))
                .OrderByDescending(contender => contender.NumDropships).ThenByDescending(contender => contender.Points),
        ];
    }

    private static WonderContender Describe(Player player, int dropships, int points) => new(
        player.GetAllianceUid(),
        PlayerTexts.GetAllianceName(player) ?? "",
        PlayerTexts.GetAllianceTag(player) ?? "",
        dropships,
        points);

    private static WonderContender Describe(AllianceControl absent) =>
        new(absent.Alliance, absent.networkAllianceName ?? "", absent.networkAllianceTag ?? "", NumDropships: 0, absent.Points);
}
