/*
 * Stands for one skill in the tree and draws itself by how far the hero can raise it. Refresh asks
 * HeroUtils.ValidateUpgrade, keeps the answer in State and picks background and progress text from
 * it. IsLocked and the panel for the chosen skill read State later, so it is only as fresh as the
 * last Refresh.
 */
namespace Solvane.Game.Heroes;

/// <summary>A skill of the hero in its tree.</summary>
public sealed class HeroSkillButton : TreeButton
{
    private static readonly Dictionary<ButtonState, string> backgrounds = new()
    {
        [ButtonState.Available] = "hero_skill_bg_available",
        [ButtonState.Unavailable] = "hero_skill_bg_unavailable",
        [ButtonState.MaxLearned] = "hero_skill_bg_maxed",
        [ButtonState.Locked] = "hero_skill_bg_locked",
    };

    /// <summary>How a skill stands to the hero.</summary>
    public enum ButtonState
    {
        /// <summary>The skill can take a point.</summary>
        Available = 0,

        /// <summary>The hero has no point left.</summary>
        Unavailable = 1,
        /// <summary>
        /// The skill has reached its highest level, so its progress is no longer written out.
        /// </summary>
        MaxLearned = 2,

        /// <summary>Another skill has to come before it.</summary>
        Locked = 3,
    }

    public HeroSkillType HeroSkillType => HeroSkills.GetType(Subtype);

    /// <summary>
    /// Reads Available, the enum's zero value, until the first Refresh.
    /// </summary>
    public ButtonState State { get; private set; }

    public override bool IsLocked => State == ButtonState.Locked;

    protected override string? Title => LanguageContextHelper.GetSkillNameFromMold(HeroSkillType);

    public override void Refresh()
    {
        // Results without a case of their own count as Locked, and so would a newly added one.
        State = HeroUtils.ValidateUpgrade(HeroSkillType) switch
        {
            HeroSkillValidationResult.Success => ButtonState.Available,
            HeroSkillValidationResult.NotEnoughSkillPoints => ButtonState.Unavailable,
            HeroSkillValidationResult.UpgradeLevelReached => ButtonState.MaxLearned,
            _ => ButtonState.Locked,
        };
        bool isMaxed = State == ButtonState.MaxLearned;
        // A skill not yet begun has no entry and counts as level 0, so one with ten levels shows
        // "0/10".
        string progress = $"{HeroSkills.Get(Subtype)?.Level ?? 0}/{HeroUtils.NumberOfLevelsInSkill(HeroSkillType)}";
        ShowLook(backgrounds[State], isMaxed || State == ButtonState.Available, isMaxed, isMaxed ? null : progress);
    }

    protected override void ShowIcon() => SpriteResourceUtils.SetHeroSkillIconSprite(HeroSkillType, Icon);
}
