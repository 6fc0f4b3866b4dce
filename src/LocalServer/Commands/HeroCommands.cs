/*
 * Carries out orders about a single hero: using items, changing gear, learning skills, reviving,
 * releasing and executing. HeroCommand finds the hero by its id and passes it to the second
 * Handle, which each command fills in. As captives are found as well as the player's own hero,
 * commands ask IsOwn where the two differ: some are for the own hero only, release and execution
 * for captives only. The change itself is left to a task run through Do or Grant.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>A command about one of the heroes at the player's home: their own, or one they hold captive.</summary>
public abstract class HeroCommand : PlayerCommand
{
    public sealed override string Path => CommandInterface.Hero + Verb;

    protected abstract string Verb { get; }

    /// <summary>An enemy may just have taken the hero.</summary>
    protected override bool CanGoOn(Error refusal) => true;

    /// <summary>
    /// Sealed so that no command can skip the lookup; subclasses implement the overload that also
    /// takes the hero.
    /// </summary>
    protected sealed override ServerReply Handle(CommandCall call, Player player)
    {
        long uid = call.Parameters.Long(WireWords.HeroUid);
        // The player's own hero is added at the end because it need not be in any structure. It
        // may be null, which the comparison passes over, and if it also stands in a structure the
        // first match is enough.
        Hero? hero = player.cities.SelectMany(city => city.structures).SelectMany(structure => structure.heroes)
            .Append(player.GetHero()).FirstOrDefault(one => one?.UniqueIdObject.GetUniqueId() == uid);
        return Handle(call, player, Known(hero, "hero"));
    }

    protected abstract ServerReply Handle(CommandCall call, Player player, Hero hero);

    /// <summary>What the player's own hero wears; prisoners keep theirs.</summary>
    protected static Item FindEquipped(CommandCall call, Player player, Hero hero) =>
        Known(IsOwn(player, hero) && call.Parameters.Int(WireWords.Index) is >= 0 and var index
            ? hero.equipped.At(index)
            : null, "piece of gear");

    /// <summary>
    /// A captive sits in this player's structure but keeps its owner's id, so the id decides and
    /// not the place.
    /// </summary>
    protected static bool IsOwn(Player player, Hero hero) => hero.OwnerUniqueId == player.UniqueId;
}

/// <summary>Uses an item on the hero; the item's kind says how.</summary>
public sealed class HeroItem : HeroCommand
{
    protected override string Verb => WireWords.Item;

    protected override ServerReply Handle(CommandCall call, Player player, Hero hero)
    {
        string subtype = call.Parameters.Text(WireWords.ItemSubtype);
        // Read for each kind of item, though only those for experience and energy pass it on.
        int quantity = ReadQuantity(call);
        // The order of the arms matters. Renaming stands before the test for ownership and so
        // works on captives too; the arms after that test can count on the player's own hero. A
        // kind that is not listed ends in the last arm.
        return Known(player.Inventory.Get(subtype, 0), "item").Category?.subtype switch
        {
            "category_heroname" => Rename(call, hero, subtype),
            _ when !IsOwn(player, hero) => OutOfStep("Prisoners get a new name at most."),
            "category_icon" =>
                Do(new UseHeroChangeIconItemTask(subtype, hero, call.Parameters.Int(WireWords.HeroIcon), ActionLocation.Hero)),
            "category_heroxp" => Do(new UseHeroXpItemTask(subtype, hero, ActionLocation.Hero, quantity)),
            "category_heroenergy" => Do(new UseHeroEnergyItemTask(subtype, hero, ActionLocation.Hero, quantity)),
            "category_reset" => Do(new HeroItemUseTask(subtype, hero, ActionType.ResetHeroSkills, ActionLocation.HeroSkills)),
            _ => ServerReply.Failure(Error.SecurityLimit, $"{subtype} is nothing for heroes."),
        };
    }

    private static ServerReply Rename(CommandCall call, Hero hero, string item)
    {
        string name = call.Parameters.Text(WireWords.HeroName);
        // Gives back nothing to check, so an unwanted name has to end the command by an exception,
        // before the task is made.
        call.World.Design.Unwanted.Refuse(name);
        return Grant(new UseHeroRenameItemTask(item, hero, name, ActionLocation.Hero));
    }
}

public sealed class HeroEquip : HeroCommand
{
    protected override string Verb => WireWords.Equip;

    protected override ServerReply Handle(CommandCall call, Player player, Hero hero) =>
        Do(new EquipItemTask(FindGear(call, player), ActionLocation.HeroEquip));
}

public sealed class HeroUnequip : HeroCommand
{
    protected override string Verb => WireWords.Unequip;

    /// <summary>
    /// FindEquipped turns away captives and negative indexes, so the task only gets gear that the
    /// player's own hero wears.
    /// </summary>
    protected override ServerReply Handle(CommandCall call, Player player, Hero hero) =>
        Do(new UnequipItemTask(FindEquipped(call, player, hero)));
}

public sealed class HeroDestroyItem : HeroCommand
{
    protected override string Verb => WireWords.DestroyItem;

    /// <summary>
    /// The piece is named by the slot it is worn in. PlayerDestroyItem is the way for gear found
    /// through FindGear.
    /// </summary>
    protected override ServerReply Handle(CommandCall call, Player player, Hero hero) =>
        Do(new DismantleEquippedItemTask(hero, FindEquipped(call, player, hero)));
}

public sealed class HeroUpgradeItem : HeroCommand
{
    protected override string Verb => WireWords.UpgradeItem;

    protected override ServerReply Handle(CommandCall call, Player player, Hero hero) =>
        Do(new EquippedItemUpgradeTask(hero, FindEquipped(call, player, hero), ActionLocation.HeroEquip));
}

public sealed class HeroSpendSkillPoints : HeroCommand
{
    protected override string Verb => WireWords.SpendSkillPoints;

    protected override ServerReply Handle(CommandCall call, Player player, Hero hero)
    {
        string subtype = call.Parameters.Text(WireWords.HeroSkillSubtype);
        int quantity = ReadQuantity(call);
        HeroSkillMold template = Known(MoldManager.Get()?.FindMold<HeroSkillMold>(subtype), "skill");
        // Null means that the hero has not learned this skill yet; it then counts as level 0
        // below, and the task is given the null as it is.
        HeroSkill? known = hero.skills.Get(subtype);
        // All four must hold. The points have to be free in the skill's own category, and the new
        // level must stay below the number of levels: with 6 entries and level 3, 2 more points
        // give 5 and pass, while 3 give 6 and are refused.
        bool isAllowed = IsOwn(player, hero)
            && SharedHeroUtils.ValidateUpgrade(subtype) == HeroSkillValidationResult.Success
            && quantity <= hero.GetAvailableSkillPoints(HeroSkillCategoryTypeConverter.Get(template.category?.subtype))
            && quantity + (known?.Level ?? 0) < template.levels!.Length;
        if (!isAllowed)
            return OutOfStep($"The hero has no {quantity} points for {subtype}.");
        // As long as the tick time is not ahead of the server's, the task sees the hero as it is.
        // Only otherwise is the return time set aside below.
        if (TimerManager.Instance()!.GetTickTime() <= TimerManager.GetServerTimeSeconds())
            return Do(new HeroSkillLevelUpTask(hero, known, subtype, quantity));
        // A hero who has fallen while the order was on its way has learned before.
        long back = hero.ReturnTime;
        // Cleared for this one task and put back whether it succeeds or is refused, so that
        // learning a skill does not bring the hero home early.
        hero.ReturnTime = 0;
        ServerReply reply = Do(new HeroSkillLevelUpTask(hero, known, subtype, quantity));
        hero.ReturnTime = back;
        return reply;
    }
}

public class HeroRevive : HeroCommand
{
    protected override string Verb => WireWords.Revive;

    /// <summary>
    /// What the task charges in. Besides the verb, this is all that HeroReviveAlliance changes.
    /// </summary>
    protected virtual string Currency => SharedPlayerUtils.GetService<ICostService>()!.GetPremiumCurrencySubtype();

    /// <summary>The hero stands at home there, and lies in the hospital here.</summary>
    protected override bool CanGoOn(Error refusal) => false;

    // The price depends on how long the hero would be away, and prisoners are often free sooner.
    protected override ServerReply Handle(CommandCall call, Player player, Hero hero) =>
        IsOwn(player, hero) ? Do(new HeroReviveTask(hero, Currency)) : OutOfStep("Nobody revives a prisoner.");
}

/// <summary>
/// Takes the test for ownership and the answer to CanGoOn from HeroRevive, so a change there holds
/// for both currencies.
/// </summary>
public sealed class HeroReviveAlliance : HeroRevive
{
    protected override string Verb => WireWords.ReviveAlliance;

    protected override string Currency => SharedPlayerUtils.GetService<ICostService>()!.GetAllianceCurrencySubtype();
}

/// <summary>Lets a captured hero go. Its owner sees it march home.</summary>
public sealed class HeroRelease : HeroCommand
{
    protected override string Verb => WireWords.Release;

    /// <summary>
    /// The reverse of the usual test: the player's own hero is refused, and whoever is left was
    /// found in one of the player's structures.
    /// </summary>
    protected override ServerReply Handle(CommandCall call, Player player, Hero hero) =>
        IsOwn(player, hero) ? OutOfStep("The hero is free.") : Do(new HeroReleaseTask(hero));
}

/// <summary>Executes a captured hero for a reward. Its owner finds it in the hospital.</summary>
public sealed class HeroExecute : HeroCommand
{
    protected override string Verb => WireWords.Execute;

    protected override ServerReply Handle(CommandCall call, Player player, Hero hero)
    {
        if (IsOwn(player, hero))
            return OutOfStep("Nobody executes their own hero.");
        // First may be used without a fallback: a hero that is not the player's own can only have
        // come from these same lists in HeroCommand.
        Structure prison = player.cities.SelectMany(city => city.structures).First(structure => structure.heroes.Contains(hero));
        // Taken before the hero leaves the prison. A prison without a current level counts as one
        // without rewards, and the test below keeps the draw from an empty list.
        List<RandomReward> rewards = prison.GetCurrentLevel()?.ExecuteRewards ?? [];
        if (rewards.Count == 0)
            return OutOfStep("Nobody executes heroes here.");
        // Queued and not run here; the moment is read when the action runs.
        call.Later.Add(() => Captivity.Mourn(Happening.Now(call), hero, player));
        // A negative result means that the day's paid executions are used up. The hero is executed
        // all the same, but the reply is an empty object and names no reward.
        return Do(new HeroExecuteTask(hero), () => DailyAllowance.PaidExecutions.Use(call.Store, player) < 0
            ? JsonData.NewObject()
            : new JsonData { [WireWords.RandomRewardSubtype] = Luck.Draw(rewards, one => one.Chance).subtype });
    }
}
