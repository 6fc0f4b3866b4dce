/*
 * Tracks the points spent on one hero skill and gives the stats of the level they reach. Level is
 * the index into levels, so row 0 stands for a skill without points. Spending points raises Level
 * and then tells the hub and the skill's own listeners.
 */
namespace Solvane.GameModel.Data;

/// <summary>A skill of a hero; its level is the number of points spent on it.</summary>
public partial class HeroSkill : GameData, ILevelable, IStatContainer
{
    [From("levels", IsFixed = true)] public readonly List<HeroSkillLevel> levels = [];

    [From("category")] public HeroSkillCategory? Category { get; set; }

    [From("source")] public HeroSkillCategoryType Source { get; set; }

    [From("name")] public string Name { get; set; } = "";

    [From("level")] public int Level { get; set; }

    /// <summary>Told after points were spent on the skill.</summary>
    public EventSlot<HeroSkillEventArgs> LevelUpEvent { get; } = new();

    public List<HeroSkillLevel> Levels => levels;

    public int GetLevel() => Level;

    public void SetLevel(int value) => Level = value;

    /// <summary>
    /// Six rows, for levels 0 to 5, give 5; an empty list gives -1.
    /// </summary>
    public int GetMaxLevel() => levels.Count - 1;

    public HeroSkillLevel? GetLevelAt(int index) => levels.At(index);

    public HeroSkillLevel? GetCurrentLevel() => GetLevelAt(Level);

    public HeroSkillLevel? GetNextLevel() => GetLevelAt(Level + 1);

    ILevel? ILevelable.GetLevelAt(int index) => GetLevelAt(index);

    ILevel? ILevelable.GetCurrentLevel() => GetCurrentLevel();

    ILevel? ILevelable.GetNextLevel() => GetNextLevel();

    /// <summary>
    /// Always spends one point; neither flag changes that.
    /// </summary>
    public void LevelUp(bool wasInstant, bool upgrading) => LevelUp(1);

    /// <summary>Spends points on the skill; whether there are any is asked before.</summary>
    public void LevelUp(int points)
    {
        // Raised before either event goes out, so handlers read the new level. No upper limit is
        // applied here, so GetMaxLevel has to be checked before too.
        Level += points;
        var args = new HeroSkillEventArgs(this, HeroSkillEventType.HeroSkillPointSpent);
        FireHeroSkillEvent(args);
        LevelUpEvent.Post(this, args);
    }

    public void FireHeroSkillEvent(HeroSkillEventArgs eventArgs) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeHeroSkillEvent(eventArgs));

    public Stat? GetStat(string? statSubtype) => GetCurrentLevel()?.stats.Get(statSubtype);

    /// <summary>
    /// Without a row for the current level, the query is left untouched.
    /// </summary>
    public void QueryStats(IStatQuery query)
    {
        if (GetCurrentLevel() is { } level)
            query.HandleStats(level.stats);
    }
}
