namespace Solvane.GameModel.Rules;

public static class SharedCarrierBattleUtils
{
    /// <summary>How a requirement names a mission: its chapter, its index, and what of it counts.</summary>
    public const string battleMissionRequirementPattern = @"^battle_chapter_([a-z0-9_]+)_([0-9]+)_(stars|total_completed|fewest_turns)$";
}
