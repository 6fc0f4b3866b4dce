/*
 * Reads power, attributes, stats and experience limits from the row of the hero's current Level.
 * The level itself follows from Xp, so these methods only look things up and never advance the
 * hero. Missing rows mostly turn into 0 or null.
 */
namespace Solvane.GameModel.Data;

/// <content>What the hero's level gives.</content>
public partial class Hero : ILevelable, IStatContainer, IPowerContributor
{
    /// <summary>How long an imprisoned hero stays with the enemy: two days.</summary>
    public const long HeroCaptureTime = 172_800;

    public HeroLevel? GetLevelAt(int index) => levels.At(index);

    public HeroLevel? GetCurrentLevel() => GetLevelAt(Level);

    public HeroLevel? GetNextLevel() => GetLevelAt(Level + 1);

    ILevel? ILevelable.GetLevelAt(int index) => GetLevelAt(index);

    ILevel? ILevelable.GetCurrentLevel() => GetCurrentLevel();

    ILevel? ILevelable.GetNextLevel() => GetNextLevel();

    /// <summary>
    /// Levels are indexes from 0, so a table of 51 rows ends at level 50.
    /// </summary>
    public int GetMaxLevel() => levels.Count - 1;

    public int GetLevel() => Level;

    /// <summary>
    /// Lasts only until experience is next set, because the level is then calculated from Xp again.
    /// </summary>
    public void SetLevel(int value) => Level = value;

    /// <summary>Only experience raises a hero.</summary>
    public void LevelUp(bool wasInstant, bool upgrading)
    {
    }

    /// <summary>The experience at which a level is reached.</summary>
    public long GetLevelXp(int level)
    {
        if (GetLevelAt(level) is { } wanted)
            return wanted.XpRequired;
        LogUtils.LogWarning("Hero level was null for level: " + level);
        return 0;
    }

    public long GetXpCurrent() => GetLevelXp(Level);

    public long GetXpNext() => GetLevelXp(Level + 1);

    /// <summary>
    /// XpRequired is a running total: with 500 needed and 420 earned, 80 remain. Meaningful only
    /// below the highest level, as GetXpNext falls back to 0 when there is no next row.
    /// </summary>
    public long GetXpRemaining() => GetXpNext() - Xp;

    public long GetPower() => GetCurrentPower();

    public int GetAttack() => GetAttribute("attack");

    public int GetDefense() => GetAttribute("defense");

    public int GetHealth() => GetAttribute("health");

    public int GetSpeed() => GetAttribute("speed");

    public int GetMonsterAttack() => GetAttribute("monster_attack");

    /// <summary>
    /// Looks only at the level's stats; the hero's own stats list, skills and gear are not
    /// included.
    /// </summary>
    public Stat? GetStat(string? subtype) => GetCurrentLevel()?.stats.Get(subtype);

    public void QueryStats(IStatQuery query)
    {
        if (GetCurrentLevel() is { } level)
            query.HandleStats(level.stats);
    }

    public long GetCurrentPower() => GetCurrentLevel()?.Power ?? 0;

    public long CalculateReviveSeconds() => GetCurrentLevel()?.ReviveTimeSeconds ?? 0;

    // The hero and its gear as they are, without anyone's bonuses.
    private int GetAttribute(string attributeSubtype) =>
        (GetCurrentLevel()?.GetAttributeValue(attributeSubtype) ?? 0)
        + equipped.Sum(item => item.GetCurrentLevel()?.GetAttributeValue(attributeSubtype) ?? 0);
}
