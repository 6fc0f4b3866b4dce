using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Something that a level brings, ready to be shown.</summary>
/// <param name="SpriteName">Its picture.</param>
/// <param name="Text">What it is, and how much.</param>
/// <param name="Details">Opens what there is to say about it.</param>
public sealed record LevelGain(string SpriteName, string Text, Action? Details = null);

/// <summary>What a level of a structure or research brings that the one before did not.</summary>
[LanguageKeys]
public static class LevelGains
{
    private const string PowerKey = "details_panel_power";

    /// <param name="structure">What is built or raised.</param>
    /// <param name="target">The new level.</param>
    /// <param name="previous">The level before; null when there is none.</param>
    public static IEnumerable<LevelGain> Of(StructureType structure, StructureLevel target, StructureLevel? previous) =>
    [
        .. GetGoods(target, RewardKind.Currency, RewardKind.HeroXp),
        .. GetPower(target, previous),
        .. GetGoods(target, RewardKind.Item),
        .. GetProduction(target, previous),
        .. GetTroops(target, previous),
        .. GetCapacities(structure, target, previous),
        .. GetExecutionReward(target, previous),
        .. GetStats(target, previous),
        .. GetStructures(target, previous),
    ];

    /// <param name="research">What is researched.</param>
    /// <param name="target">The new level.</param>
    /// <param name="previous">The level before.</param>
    public static IEnumerable<LevelGain> Of(string research, ResearchLevel target, ResearchLevel? previous) =>
    [
        .. GetGoods(target, RewardKind.Currency, RewardKind.HeroXp),
        .. ResearchStats.Of(research)
            .Select(one => GetStat(one.Name, target.GetStat(one.Subtype), previous?.GetStat(one.Subtype), one.IsGroup)),
        .. GetPower(target, previous),
        .. GetGoods(target, RewardKind.Item),
    ];

    /// <summary>What a grown headquarters is celebrated for, new structures first. What its marches gain is counted elsewhere.</summary>
    public static IEnumerable<LevelGain> OfHeadquarters(StructureLevel target, StructureLevel? previous) =>
    [
        .. GetStructures(target, previous),
        .. GetGoods(target, RewardKind.Currency, RewardKind.Item, RewardKind.HeroXp),
        .. GetPower(target, previous),
        .. GetStats(target, previous, "march_maximum", "march_unit_capacity"),
    ];

    private static IEnumerable<LevelGain> GetGoods(UpgradeLevel target, params RewardKind[] kinds) =>
        RewardLines.Of(target.Reward).Order(kinds).Select(line => new LevelGain(line.SpriteName, line.Text, line.Details));

    private static IEnumerable<LevelGain> GetPower(UpgradeLevel target, UpgradeLevel? previous)
    {
        if (target.PowerGain - (previous?.PowerGain ?? 0) is > 0 and var power)
            yield return new LevelGain("icon_reward_power", More(TextUtils.DisplayShortenedValue(power), GetText(PowerKey)),
                () => ItemDetailsPanel.Open(window => window.HandlePower()));
    }

    private static IEnumerable<LevelGain> GetProduction(StructureLevel target, StructureLevel? previous) =>
        from made in target.GeneratedResources
        let more = made.Quantity - (previous?.GeneratedResources.Get(made.subtype)?.Quantity ?? 0)
        where more > 0
        let income = BuildingInfoLines.OfIncome(made, more)
        select new LevelGain(EnumUtils.GetCurrencySpriteName(made.subtype), More(income.Value, income.Name));

    /// <summary>Troops that can be ordered from this level on. Others still wait for research.</summary>
    private static IEnumerable<LevelGain> GetTroops(StructureLevel target, StructureLevel? previous) =>
        from unit in target.production
        where previous?.CanProduce(unit.subtype) != true && RequirementUtils.CheckRequirementsMet(unit.requirements)
        select new LevelGain(
            EnumUtils.GetTroopSpriteName(unit.subtype), GetServerLanguageEntry(unit.Name) ?? "",
            () => ItemDetailsPanel.Open(window => window.HandleContents(unit)));

    /// <summary>What the structure itself is made for. All currencies gain alike, so one line stands for them.</summary>
    private static IEnumerable<LevelGain> GetCapacities(StructureType structure, StructureLevel target, StructureLevel? previous) =>
        from one in new (string SpriteName, string? Name, Func<StructureLevel, long> Read)[]
        {
            ("icon_troops", BuildingInfoLines.GetCapacityName(structure), level => level.GetRoomForTroops()),
            ("icon_defenses", GetGuiLanguageEntry("~gui_defense_capacity"), level => level.StaticUnitCapacity),
            ("icon_attack", GetGuiLanguageEntry("~gui_turret_attack"), level => level.GetAttack()),
            ("icon_supply", GetGuiLanguageEntry("~gui_resource_storage"), level => level.storage.FirstOrDefault()?.Quantity ?? 0),
            ("icon_shield", GetGuiLanguageEntry("~gui_resource_protection"), level => level.protection.FirstOrDefault()?.Quantity ?? 0),
        }
        let more = one.Read(target) - (previous == null ? 0 : one.Read(previous))
        where more > 0 && one.Name != null
        select new LevelGain(one.SpriteName, More(SharedCostUtils.LargeValueFormat(more), one.Name));

    /// <summary>What a captured hero is worth.</summary>
    private static IEnumerable<LevelGain> GetExecutionReward(StructureLevel target, StructureLevel? previous)
    {
        string reward = StructureLevelGrids.GetExecutionReward(target);
        if (reward != StatTexts.None && (previous == null || reward != StructureLevelGrids.GetExecutionReward(previous)))
            yield return new LevelGain("icon_prisoner", TextUtils.Named(GetText("execution_reward"), reward));
    }

    private static IEnumerable<LevelGain> GetStats(StructureLevel target, StructureLevel? previous, params string[] without) =>
        from stat in BuffUtils.ConcatenateStats(target.stats)
        where !without.Contains(stat.subtype)
        let before = BuffUtils.ConcatenateStats(previous?.stats).Find(one => one.Name == stat.Name)
        where before == null || before.Value != stat.Value || before.Modifier != stat.Modifier
        select GetStat(BuffUtils.GetStatName(stat), stat, before, stat.subtype == SharedBuffUtils.Merged);

    private static LevelGain GetStat(string? name, Stat? stat, Stat? before, bool isGroup) => new(
        "icon_reward_stat",
        StatTexts.OfGain(stat, before) is { Length: > 0 } difference ? TextUtils.Bonus(difference, name) : name ?? "",
        // There is nothing to read about several stats in one.
        isGroup || !ItemDetailsPanel.Knows(stat) ? null : () => ItemDetailsPanel.Open(window => window.HandleContents(stat!)));

    /// <summary>"+ 72 Power"</summary>
    private static string More(string amount, string? name) => TextUtils.Bonus("+ " + amount, name);

    /// <summary>How many more structures of each kind the city may have.</summary>
    private static IEnumerable<(string Subtype, int Quantity)> GetNewAllowances(StructureLevel target, StructureLevel? previous) =>
        from allowed in target.structureAllowances.GroupBy(one => one.TargetSubtype)
        let more = allowed.Sum(one => one.Quantity)
            - (previous?.structureAllowances.Where(one => one.TargetSubtype == allowed.Key).Sum(one => one.Quantity) ?? 0)
        where more > 0
        select (allowed.Key, more);

    private static IEnumerable<LevelGain> GetStructures(StructureLevel target, StructureLevel? previous) =>
        // Its first level allows the headquarters itself, which is no gain to whoever builds it.
        GetNewAllowances(target, previous).Where(one => StructureTypeConverter.Get(one.Subtype) != StructureType.Headquarters).Select(one => new LevelGain(
            EnumUtils.GetBuildingSpriteName(StructureTypeConverter.Get(one.Subtype)),
            $"{LanguageContextHelper.GetStructureNameFromMold(one.Subtype)}\u00a0x{one.Quantity}",
            () => ItemDetailsPanel.Open(window => window.HandleStructure(StructureTypeConverter.Get(one.Subtype)))));
}
