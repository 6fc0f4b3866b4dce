namespace Solvane.Widgets;

/// <summary>The rules of heroes by the skills that the windows know.</summary>
public static class HeroUtils
{
    public static int NumberOfLevelsInSkill(HeroSkillType skill) =>
        SharedHeroUtils.NumberOfLevelsInSkill(EnumUtils.GetHeroSkillSubtype(skill));

    public static HeroSkillValidationResult ValidateUpgrade(HeroSkillType skill) =>
        SharedHeroUtils.ValidateUpgrade(EnumUtils.GetHeroSkillSubtype(skill) ?? "");
}
