/*
 * Describes what happens to a hero, with separate types for enemy heroes. HeroEventArgs carries
 * the hero and the type, and the subclasses add what the type alone cannot say. Those for renames,
 * icons, skill points and levels fix their type, so type and class agree; those for structures and
 * executions take it from the caller.
 */
namespace Solvane.GameModel.Events;

public enum HeroEventType
{
    Recruited = 0,
    Stationed = 1,
    Deployed = 2,
    AvatarUpdate = 3,
    Rename = 4,
    Executed = 5,
    Died = 6,
    Revived = 7,
    Captured = 8,
    ImprisonedEnemyHero = 9,
    ReleasedEnemyHero = 10,
    ExecutedEnemyHero = 11,
    Released = 12,
    Rescued = 13,
    LevelUp = 14,
    SkillPointsAdd = 15,
}

public class HeroEventArgs(Hero hero, HeroEventType eventType) : EventArgs
{
    public Hero Hero { get; } = hero;

    public HeroEventType EventType { get; } = eventType;
}

public sealed class HeroRenameEventArgs(Hero hero, string? prevName) : HeroEventArgs(hero, HeroEventType.Rename)
{
    public readonly string? prevName = prevName;
}

public sealed class HeroIconEventArgs(Hero hero, int prevIcon) : HeroEventArgs(hero, HeroEventType.AvatarUpdate)
{
    public readonly int prevIcon = prevIcon;
}

public sealed class HeroSkillLevelEventArgs(
    Hero hero,
    HeroSkillCategoryType category,
    string skillSubtype,
    int points) : HeroEventArgs(hero, HeroEventType.SkillPointsAdd)
{
    public readonly HeroSkillCategoryType category = category;
    public readonly string skillSubtype = skillSubtype;
    public readonly int points = points;
}

/// <summary>
/// Gives both levels, so a listener can see a jump of several at once, such as 3 to 6.
/// </summary>
public sealed class HeroLevelUpEventArgs(Hero hero, int prevLevel, int newLevel) : HeroEventArgs(hero, HeroEventType.LevelUp)
{
    public readonly int prevLevel = prevLevel;
    public readonly int newLevel = newLevel;
}

/// <summary>
/// The type is open, so test the class before reading Structure, which may be null.
/// </summary>
public sealed class HeroStructureEventArgs(Hero hero, Structure? structure, HeroEventType eventType) : HeroEventArgs(hero, eventType)
{
    public Structure? Structure { get; } = structure;
}

/// <summary>
/// Takes the type before the hero, unlike its siblings; reward may be null.
/// </summary>
public sealed class HeroExecuteEventArgs(HeroEventType eventType, Hero hero, HeroExecuteReward? reward) : HeroEventArgs(hero, eventType)
{
    public readonly HeroExecuteReward? reward = reward;
}
