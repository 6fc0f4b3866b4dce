/*
 * Ties a reward and alliance items to a range of positions.
 */
namespace Solvane.GameModel.Data;

public partial class ChallengePositionBonus : GameData
{
    [From("alliance_items")] public readonly List<AllianceItem> allianceItems = [];
    [From("reward")] private LazyInstance<Reward, RewardMold>? reward;

    [From("max_position")] public int MaxPosition { get; set; }
    [From("min_position")] public int MinPosition { get; set; }

    public Reward? Reward => reward?.GetInstance();

    /// <summary>
    /// Both ends belong to the range: from 4 to 10, position 10 fits and 11 does not.
    /// </summary>
    public bool Holds(int position) => MinPosition <= position && position <= MaxPosition;
}
