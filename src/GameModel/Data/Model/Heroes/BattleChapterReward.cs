/*
 * Pairs a chapter reward with the stars it requires and its claimed state.
 */
namespace Solvane.GameModel.Data;

public partial class BattleChapterReward : GameData
{
    [From("claimed")] public bool Claimed { get; set; }
    [From("required_stars")] public int RequiredStars { get; set; }
    [From("reward")] public Reward? Reward { get; set; }
}
