/*
 * Matches a range of core levels with its reward tiers. A claimed tier is an index into the tier
 * list, -1 standing for none, and a claim is open when the last affordable index is higher.
 */
namespace Solvane.GameModel.Data;

public partial class ChallengeBracket : GameData
{
    [From("min_core_level")] public int MinCoreLevel { get; set; }
    [From("max_core_level")] public int MaxCoreLevel { get; set; }
    /// <summary>
    /// Ascending order of points is what makes the last match the highest tier reached.
    /// </summary>
    [From("tiers")] public readonly List<ChallengeTier> tiers = [];
    [From("combined")] public bool Combined { get; set; }

    /// <summary>Whether the points reach a tier beyond those that were claimed.</summary>
    public bool CanClaimTier(ChallengeContrib? challengeContrib, long points) =>
        challengeContrib != null && tiers.FindLastIndex(tier => tier.PointsRequired <= points) > challengeContrib.ClaimedTier;
}
