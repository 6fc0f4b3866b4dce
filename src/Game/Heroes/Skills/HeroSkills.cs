namespace Solvane.Game.Heroes;

/// <summary>What the windows ask about the skills of the player's hero.</summary>
public static class HeroSkills
{
    public static HeroSkillType GetType(string subtype) => EnumUtils.HeroSkills.Get(subtype);

    /// <summary>Null for a skill that the hero has not begun.</summary>
    public static HeroSkill? Get(string subtype) => Player.GetCurrentHero()?.skills.Get(subtype);

    public static IReadOnlyList<HeroSkillMold> GetMolds(HeroSkillCategoryType category)
    {
        string subtype = HeroSkillCategoryTypeConverter.Get(category);
        return [.. (MoldManager.Get()?.GetMolds<HeroSkillMold>() ?? []).Where(one => one.category?.subtype == subtype)];
    }

    public static TreeLayout LayOut(IReadOnlyList<HeroSkillMold> skills) => new(
        [.. skills.Select(one =>
            (one.subtype, GetRequirements(one).Where(needed => needed.subtype == "hero_skill").Select(needed => needed.target_subtype)))]);

    /// <summary>What the hero has to learn before it can begin with a skill; empty when nothing is missing.</summary>
    public static string DescribeMissing(string subtype)
    {
        Player? player = Player.GetCurrentPlayer();
        RequirementMold? missing = MoldManager.Get()?.FindMold<HeroSkillMold>(subtype) is { } mold
            ? GetRequirements(mold).FirstOrDefault(one => !RequirementUtils.CheckRequirementMet(player, player?.GetHome(), one))
            : null;
        return missing?.target_subtype is { } needed
            ? LanguageContext.GetText(
                "research_research_restriction", LanguageContextHelper.GetSkillNameFromMold(GetType(needed)), missing.level)
            : "";
    }

    private static RequirementMold[] GetRequirements(HeroSkillMold skill) => skill.levels.At(1)?.requirements ?? [];
}
