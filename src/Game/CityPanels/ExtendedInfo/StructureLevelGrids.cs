/*
 * Builds the table that lists, level by level, what a kind of structure gives. Of lets
 * StructureBandGrids answer first; only if that returns null does it look up a column factory for
 * the kind, collect the levels and hand both to Column.ToGrid with the current level. A kind
 * without a factory gets one column for each distinct stat in its levels. The helpers below Of
 * make columns or format cells, so an entry of the dictionary needs only headings and functions
 * that turn a level into text. BuildingInfoLines also uses GetExecutionReward, so both windows
 * word the reward alike.
 */
using static Solvane.GameModel.Localization.LanguageContext;
using Column = Solvane.Game.CityPanels.LevelColumn<Solvane.GameModel.Data.StructureLevel>;

namespace Solvane.Game.CityPanels;

/// <summary>
/// What each kind of structure gains level by level. Kinds without columns of their own show all stats that their levels have.
/// </summary>
public static class StructureLevelGrids
{
    /// <summary>
    /// GeneratedResources hold amounts by the minute. The generation columns multiply them by this,
    /// so a quantity of 50 becomes 3000 before it is formatted.
    /// </summary>
    private const int MinutesPerHour = 60;

    /// <summary>
    /// The values are functions rather than finished arrays, so the headings are looked up each
    /// time a grid is built. Arrays made here would keep the texts that applied when the class was
    /// first used.
    /// </summary>
    private static readonly Dictionary<StructureType, Func<Column[]>> columns = new()
    {
        [StructureType.HydroponicFarm] = () => Output(CurrencyType.Food, "food_generation", "food_storage"),
        [StructureType.OilRig] = () => Output(CurrencyType.Oil, "oil_generation", "oil_storage"),
        [StructureType.AlloyRefinery] = () => Output(CurrencyType.Alloy, "alloy_generation", "alloy_storage"),
        [StructureType.BlackMarket] = () => Output(CurrencyType.Tech, "tech_generation", "tech_storage"),
        [StructureType.HarvestOutpost] = () => Output(CurrencyType.Neutronium, "neutronium_generation", "neutronium_storage"),
        [StructureType.SupplyDepot] = () =>
        [
            new(Gui("~gui_resource_storage"), level => First(level.storage)),
            new(Gui("~gui_resource_protection"), level => First(level.protection)),
        ],
        [StructureType.Barracks] = () =>
            Training("~gui_training_capacity", "all_infantry_defense_bonus", "light_infantry_defense_modifier"),
        [StructureType.Factory] = () => Training("~gui_production_capacity", "all_vehicle_defense_bonus", "vehicle_defense_modifier"),
        [StructureType.ExperimentationChamber] = () =>
            Training("~gui_production_capacity", "all_prototype_defense_bonus", "prototype_infantry_defense_modifier"),
        [StructureType.AlienGeneticsLab] = () =>
            Training("~gui_production_capacity", "all_alien_defense_bonus", "alien_vehicle_defense_modifier"),
        [StructureType.RoboticsBay] = () => Training("~gui_production_capacity", "all_mech_defense_bonus", "mech_vehicle_defense_modifier"),
        [StructureType.MedicalBay] = () =>
            [Room(Gui("~gui_medical_capacity")), Stat("light_infantry_health_modifier", GetText("all_unit_health_bonus"))],
        [StructureType.SecurityStation] = () => [Room(Gui("~gui_reinforcement_capacity")), Stat("city_combat_modifier")],
        [StructureType.Shelter] = () => [Room(GetText("shelter_unit_capacity"))],
        [StructureType.Containment] = () => [new(GetText("execution_reward"), GetExecutionReward)],
        [StructureType.Turret] = () =>
            [new(Gui("~gui_turret_attack"), level => SharedCostUtils.LargeValueFormat(level.GetAttack())), Stat("city_combat_modifier")],
        [StructureType.StrategicOutpost] = () =>
            [new(Gui("~gui_turret_attack"), level => SharedCostUtils.LargeValueFormat(level.GetAttack())),
                Room(Gui("~gui_reinforcement_capacity"))],
        [StructureType.SituationRoom] = () =>
        [
            Stat("rally_capacity", GetText("rally_capacity")),
            new(GetText("instant_deploy"), _ => StatTexts.None) { CellOfNumber = level =>
                level >= SharedRallyUtils.GetRallyGoLevel() ? GetText("yes_string") : StatTexts.None },
            Stat("march_rally_speed_modifier", GetText("rally_speed")),
        ],
        [StructureType.Wall] = () =>
        [
            new(Gui("~gui_defense_capacity"), level => Troops(level.StaticUnitCapacity)),
            Stat("basic_defense_attack_modifier", Gui("~gui_wall_defense_bonus")),
        ],
    };

    /// <param name="subtype">The kind of structure.</param>
    /// <param name="currentLevel">Of the one that is looked at; 0 before it is built.</param>
    public static LevelGrid Of(string subtype, int currentLevel)
    {
        // When this gives a grid, nothing below runs, so an entry in columns has no effect for
        // such a kind.
        if (StructureBandGrids.Of(subtype, currentLevel) is { } bands)
            return bands;
        // For a kind without an entry, own stays null, and the choice of columns below relies on
        // that. Kinds with an entry keep levels without stats, because their columns may read
        // other values, such as the room in a shelter.
        bool hasOwnColumns = columns.TryGetValue(StructureTypeConverter.Get(subtype), out var own);
        // The first levels of some bring nothing yet.
        List<(int Number, StructureLevel Level)> levels =
            [.. GetLevels(subtype).Where(one => hasOwnColumns || one.Level.stats.Count > 0)];
        // GetStats sees the levels that passed the filter. They are already in a list, so going
        // through them here and again for the grid doesn't look them up twice.
        Column[] shown = own?.Invoke() ?? [.. GetStats(levels)];
        return Column.ToGrid(LanguageContextHelper.GetStructureNameFromMold(subtype) ?? "", shown, levels, currentLevel);
    }

    /// <summary>What the highest captured hero is worth.</summary>
    public static string GetExecutionReward(StructureLevel level) => level.ExecuteRewards.LastOrDefault()?.Reward?.items.At(0) is { } item
        ? $"{item.Quantity} x {LanguageContext.GetServerLanguageEntry(item.Name)}"
        : StatTexts.None;

    /// <summary>
    /// Counts up from 1 until a level is not found: with levels 1 to 3 it yields three pairs and
    /// stops at 4. A gap in the numbers would hide all later levels. The number travels with its
    /// level because Of may drop the first ones, after which the position no longer tells it.
    /// </summary>
    private static IEnumerable<(int Number, StructureLevel Level)> GetLevels(string subtype)
    {
        for (int number = 1; SharedUpgradeUtils.GetStructureLevel(subtype, number) is { } level; number++)
            yield return (number, level);
    }

    /// <summary>In the order in which the levels bring them.</summary>
    private static IEnumerable<Column> GetStats(IEnumerable<(int Number, StructureLevel Level)> levels) =>
        levels.SelectMany(one => one.Level.stats).DistinctBy(stat => stat.subtype).Select(stat => Stat(stat.subtype));

    /// <summary>
    /// The currency only picks the icon. The amounts come from the first entry of each list,
    /// whatever its currency, and only the generation is converted to an hourly figure.
    /// </summary>
    private static Column[] Output(CurrencyType currency, string generationKey, string storageKey)
    {
        string icon = EnumUtils.GetCurrencySpriteName(CurrencyTypeConverter.Get(currency));
        return
        [
            new(GetText(generationKey), level => First(level.GeneratedResources, MinutesPerHour)) { Icon = icon },
            new(GetText(storageKey), level => First(level.GenerateLimits)) { Icon = icon },
        ];
    }

    /// <summary>
    /// bonusKey is the text of the heading, while stat is the subtype that is looked up in each
    /// level. The two names differ, so they can't stand in for each other.
    /// </summary>
    private static Column[] Training(string capacityKey, string bonusKey, string stat) =>
        [new(Gui(capacityKey), level => Troops(level.ProductionUnitCapacity)), Stat(stat, GetText(bonusKey))];

    /// <summary>
    /// Reads UnitCapacity, whereas Training reads ProductionUnitCapacity and the wall
    /// StaticUnitCapacity. Choose the property that the kind fills.
    /// </summary>
    private static Column Room(string heading) => new(heading, level => Troops(level.UnitCapacity));

    /// <summary>
    /// Without a heading, the column takes the stat's own name from BuffUtils.
    /// </summary>
    private static Column Stat(string subtype, string? heading = null) => new(
        heading ?? BuffUtils.GetStatName(subtype), level => StatTexts.Of(level.stats.Get(subtype)));

    /// <summary>
    /// An empty list gives the text for nothing, while an entry with quantity 0 is still formatted
    /// as a number. Entries after the first are ignored.
    /// </summary>
    private static string First(List<Currency> amounts, int times = 1) =>
        amounts.Count == 0 ? StatTexts.None : SharedCostUtils.LargeValueFormat(amounts[0].Quantity * times);

    /// <summary>
    /// The unit is joined on without a space, so any gap has to come from the language entry.
    /// </summary>
    private static string Troops(long count) => SharedCostUtils.LargeValueFormat(count) + GetText("extended_info_component_units");

    private static string Gui(string key) => LanguageContext.GetGuiLanguageEntry(key) ?? "";
}
