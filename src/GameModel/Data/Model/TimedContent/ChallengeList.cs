/*
 * Carries a list of challenges together with a pvp flag.
 */
namespace Solvane.GameModel.Data;

public partial class ChallengeList : GameData
{
    [From("pvp")] public bool Pvp { get; set; }
    [From("challenges")] public readonly List<Challenge> challenges = [];
}
