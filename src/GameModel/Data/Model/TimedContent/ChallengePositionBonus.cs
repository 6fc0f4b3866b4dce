namespace Solvane.GameModel.Data;

public partial class ChallengePositionBonus : GameData
{
    [From("reward")] public Reward? Reward { get; set; }
    [From("max_position")] public int MaxPosition { get; set; }
    [From("min_position")] public int MinPosition { get; set; }
    [From("alliance_items")] public readonly List<AllianceItem> allianceItems = [];

    public bool Holds(int position) => MinPosition <= position && position <= MaxPosition;
}
