namespace Solvane.GameModel.Rules;

/// <summary>What heroes may learn, and what happens to them when they fall.</summary>
public static partial class SharedHeroUtils
{
    private const float LeastFill = 0.01f;

    /// <summary>The level of a hero with so much experience.</summary>
    public static int CalculateLevel(long xp) => CalculateLevel(MoldManager.Get()?.GetMold<HeroMold>(Hero.DefaultHeroSubtype), xp);

    public static int CalculateLevel(HeroMold? mold, long xp)
    {
        if (mold == null)
            LogUtils.LogError("Error calculating mold, null HeroMold!");
        else if (mold.levels == null)
            LogUtils.LogError($"Error calculating mold, HeroMold has no levels [mold.xp={mold.xp}, xp={xp}]!");
        return Math.Max(0, Array.FindLastIndex(mold?.levels ?? [], one => one.xp_required <= xp));
    }

    public static int NumberOfLevelsInSkill(string? skillSubtype)
    {
        if (string.IsNullOrEmpty(skillSubtype))
        {
            LogUtils.LogError("skillSubtype is null");
            return 0;
        }
        if (MoldManager.Get()?.GetMold<HeroSkillMold>(skillSubtype) is { } mold)
            return Math.Max(0, mold.levels.GetSafeArrayDimension() - 1);
        LogUtils.LogWarning($"Skill Mold not found [name={skillSubtype}]");
        return 0;
    }

    /// <summary>Whether the current player's hero may put a point into a skill.</summary>
    public static HeroSkillValidationResult ValidateUpgrade(string heroSkillSubtype)
    {
        if (Player.GetCurrentPlayer() is not { } player
            || player.GetHero() is not { } hero
            || MoldManager.Get()?.GetMold<HeroSkillMold>(heroSkillSubtype) is not { } mold)
            return HeroSkillValidationResult.Error;
        HeroSkillValidationResult result = StandardValidateUpgrade(heroSkillSubtype, player, hero, mold);
        if (result != HeroSkillValidationResult.Success)
            return result;
        bool isGeneral = mold.category?.subtype == HeroSkillCategoryTypeConverter.Get(HeroSkillCategoryType.General);
        int points = isGeneral ? hero.GetAvailableGeneralSkillPoints() : hero.GetAvailableMonsterSkillPoints();
        return points == 0 ? HeroSkillValidationResult.NotEnoughSkillPoints : HeroSkillValidationResult.Success;
    }

    /// <summary>The checks before the points are counted. The first point's requirements hold for all of them.</summary>
    public static HeroSkillValidationResult StandardValidateUpgrade(
        string heroSkillSubtype, Player player, Hero hero, HeroSkillMold heroSkillMold)
    {
        if (heroSkillMold.levels is not { Length: >= 2 } levels)
            return HeroSkillValidationResult.Error;
        if (hero.skills.Get(heroSkillSubtype) is { } skill && skill.GetNextLevel() == null)
            return HeroSkillValidationResult.UpgradeLevelReached;
        return (levels[1]?.requirements ?? []).All(one => RequirementUtils.CheckRequirementMet(player, player.GetHome(), one))
            ? HeroSkillValidationResult.Success
            : HeroSkillValidationResult.RequirementsNotMet;
    }

    /// <summary>Brings the fallen hero back from the hospital.</summary>
    public static bool Revive(Player? player)
    {
        if (GetHome(player, "Revive was unable to find home city") is not { } home)
            return false;
        if (home.GetHospitalContainingHero() is not { } hospital || hospital.GetHero() is not { } hero)
        {
            LogUtils.LogWarning("Unable to find hospital that contains a hero to revive.");
            return false;
        }
        hospital.RemoveHero(hero);
        Lodge(hero, home);
        Raise(hero, HeroEventType.Revived);
        Raise(hero, HeroEventType.Stationed);
        return true;
    }

    /// <summary>An ally or a battle has freed the player's hero, who is at home at once.</summary>
    public static void Rescue(Player player, Hero hero)
    {
        if (GetHome(player, "Rescue was unable to find home city") is not { } home)
            return;
        Lodge(hero, home);
        player.EndCaptivity();
        Raise(hero, HeroEventType.Rescued);
        Raise(hero, HeroEventType.Stationed);
    }

    /// <summary>The enemy has executed the player's hero, who is brought home to be revived.</summary>
    public static bool Execute(Player player, Hero hero)
    {
        if (GetHome(player, "Execute was unable to find home city") is not { } home)
            return false;
        Raise(hero, HeroEventType.Executed);
        home.AddDeadHero(hero);
        return true;
    }

    /// <summary>An enemy's hero leaves the prison, whichever of the player's cities it stands in; false when none held it.</summary>
    public static bool LeavePrison(Player player, Hero hero)
    {
        if (!player.GetCapturedHeroes().Contains(hero))
            return false;
        player.cities.ForEach(city => city.RemoveCapturedHero(hero));
        return true;
    }

    /// <summary>The same, and whoever shows the prisoners hears of it.</summary>
    public static void SetFree(Player player, Hero hero)
    {
        if (LeavePrison(player, hero))
            Raise(hero, HeroEventType.ReleasedEnemyHero);
    }

    /// <summary>The fill of the experience bar, which never looks quite empty or full.</summary>
    public static float UpdateHeroXPSlider(long currentXPValue, long maximumXPValue)
    {
        float fill = GameMath.Share((float)currentXPValue, (float)maximumXPValue);
        return fill < 0.011f ? LeastFill : Math.Min(fill, 1 - LeastFill);
    }

    /// <param name="structure">Where it happened, if that matters.</param>
    public static void Raise(Hero hero, HeroEventType type, Structure? structure = null) => SharedPlayerUtils.Raise(hub =>
        hub.InvokeHeroEvent(structure == null ? new HeroEventArgs(hero, type) : new HeroStructureEventArgs(hero, structure, type)));

    private static City? GetHome(Player? player, string whenMissing)
    {
        if (player?.Controller == null)
            return null;
        City? home = player.GetHome();
        if (home == null)
            LogUtils.LogError(whenMissing);
        return home;
    }

    private static void Lodge(Hero hero, City home)
    {
        hero.ReturnTime = 0;
        Structure? place = home.GetPrimaryHeroStructure();
        if (place == null)
            LogUtils.LogWarning("Unable to find a hero structure.");
        // A hero who is nowhere would be lost.
        (place ?? home.structures.At(0))?.AddHero(hero);
    }
}
