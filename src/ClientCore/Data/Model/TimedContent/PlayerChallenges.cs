/*
 * Sorts challenges into past, active and future lists, which start empty and are never null.
 */
namespace Solvane.ClientCore.Data;

public partial class PlayerChallenges : GameData
{
    [From("past")] public readonly List<Challenge> pastChallenges = [];
    [From("active")] public readonly List<Challenge> activeChallenges = [];
    [From("future")] public readonly List<Challenge> futureChallenges = [];
}
