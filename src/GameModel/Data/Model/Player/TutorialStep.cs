/*
 * Holds the reward that Tutorial.AdvanceStep grants on reaching this step; null grants nothing.
 */
namespace Solvane.GameModel.Data;

public partial class TutorialStep : GameData
{
    [From("reward")] public Reward? Reward { get; set; }
}
