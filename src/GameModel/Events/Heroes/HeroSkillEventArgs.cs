/*
 * Reports a reset of the hero skills or a spent skill point; heroSkill may be null, so check it.
 */
namespace Solvane.GameModel.Events;

public enum HeroSkillEventType
{
    HeroSkillsReset = 0,
    HeroSkillPointSpent = 1,
}

public sealed class HeroSkillEventArgs(HeroSkill? heroSkill, HeroSkillEventType eventType) : EventArgs
{
    public readonly HeroSkill? heroSkill = heroSkill;

    public HeroSkillEventType EventType { get; } = eventType;
}
