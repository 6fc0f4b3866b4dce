/*
 * Gives a carrier its level lookups, using Level directly as the index into the table that the
 * Mold setter fills. At Level 3 the current row is 3 and the next one 4.
 */
namespace Solvane.GameModel.Data;

/// <content>The carrier's levels.</content>
public partial class Carrier : ILevelable
{
    public LevelTable<CarrierLevel> levels = LevelTable<CarrierLevel>.Empty;

    public int GetLevel() => Level;

    public void SetLevel(int value) => Level = value;

    public int GetMaxLevel() => levels.Max;

    public CarrierLevel? GetLevelAt(int index) => levels.At(index);

    public CarrierLevel? GetCurrentLevel() => GetLevelAt(Level);

    public CarrierLevel? GetNextLevel() => GetLevelAt(Level + 1);

    ILevel? ILevelable.GetLevelAt(int index) => GetLevelAt(index);

    ILevel? ILevelable.GetCurrentLevel() => GetCurrentLevel();

    ILevel? ILevelable.GetNextLevel() => GetNextLevel();

    /// <summary>
    /// Checks neither costs nor GetMaxLevel and ignores both flags, so checks belong before the
    /// call.
    /// </summary>
    public void LevelUp(bool wasInstant, bool upgrading) => Level++;

    /// <summary>What level and rank together add to a stat.</summary>
    public Stat? GetStat(string? statSubtype)
    {
        Stat? ofLevel = GetCurrentLevel()?.GetStat(statSubtype);
        Stat? ofRank = GetCurrentRank()?.GetStat(statSubtype);
        // Merge is needed only when both have the stat; otherwise the one found is returned, or
        // null.
        return ofLevel != null && ofRank != null ? ofRank.Merge(ofLevel) : ofLevel ?? ofRank;
    }
}
