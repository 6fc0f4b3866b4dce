namespace Solvane.GameModel.Tasks;

/// <summary>Which rewards of a challenge are claimed.</summary>
public enum ChallengeCollectType
{
    Position = 0,
    Tiers = 1,
    All = 2,
}
