using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>A value of a structure with its name.</summary>
/// <param name="Name">In the player's language.</param>
/// <param name="Value">At the present level.</param>
/// <param name="Next">What the next level makes of it; null when that changes nothing.</param>
public sealed record BuildingInfoLine(string Name, string Value, string? Next = null);

/// <summary>The values that a structure has at its level: what it produces and holds, whom it takes, and its stats.</summary>
public static class BuildingInfoLines
{
    private const int MinutesPerHour = 60;

    private static readonly Dictionary<CurrencyType, (string Generation, string Storage)> currencyKeys = new()
    {
        [CurrencyType.Food] = ("food_generation", "food_storage"),
        [CurrencyType.Oil] = ("oil_generation", "oil_storage"),
        [CurrencyType.Alloy] = ("alloy_generation", "alloy_storage"),
        [CurrencyType.Tech] = ("tech_generation", "tech_storage"),
        [CurrencyType.Neutronium] = ("neutronium_generation", "neutronium_storage"),
    };

    private static readonly Dictionary<StructureType, string> capacityKeys = new()
    {
        [StructureType.Barracks] = "facility_overview_barracks_training_capacity",
        [StructureType.Factory] = "facility_overview_factory_production_capacity",
        [StructureType.Wall] = "facility_overview_walls_production_capacity",
        [StructureType.MedicalBay] = "facility_overview_hospital_total_capacity",
        [StructureType.Shelter] = "shelter_unit_capacity",
        [StructureType.SecurityStation] = "shelter_unit_capacity",
        [StructureType.RoboticsBay] = "specialists_at_once",
        [StructureType.ExperimentationChamber] = "specialists_at_once",
        [StructureType.AlienGeneticsLab] = "specialists_at_once",
    };

    /// <summary>What the room for troops is called; null for a kind without any.</summary>
    public static string? GetCapacityName(StructureType type) => capacityKeys.TryGetValue(type, out string? key) ? GetText(key) : null;

    /// <summary>How much of a currency is made: by the hour, as all windows tell it.</summary>
    public static BuildingInfoLine OfIncome(Currency made, long perMinute) =>
        new(GetText(currencyKeys[made.GetCurrencyType()].Generation), SharedCostUtils.LargeValueFormat(perMinute * MinutesPerHour));

    public static IEnumerable<BuildingInfoLine> Of(Structure structure)
    {
        List<BuildingInfoLine> now = [.. Read(structure, structure.GetCurrentLevel(), structure.CurrencySet)];
        List<BuildingInfoLine> next = [.. Read(structure, structure.GetLevelAt(structure.Level + 1), null)];
        return
        [
            .. now.Select(line => line with { Next = next.Find(later => later.Name == line.Name && later.Value != line.Value)?.Value }),
            .. next.Where(later => !now.Exists(line => line.Name == later.Name))
                .Select(later => new BuildingInfoLine(later.Name, StatTexts.None, later.Value)),
            .. BuildingStateLines.Of(structure),
        ];
    }

    /// <param name="structure">Any of its kind.</param>
    /// <param name="level">What is read.</param>
    /// <param name="stored">What waits in it, to be shown beside the room for it.</param>
    private static IEnumerable<BuildingInfoLine> Read(Structure structure, StructureLevel? level, CurrencySet? stored)
    {
        if (level == null)
            yield break;
        foreach (Currency made in level.GeneratedResources)
        {
            string storage = currencyKeys[made.GetCurrencyType()].Storage;
            yield return OfIncome(made, made.Quantity);
            string room = SharedCostUtils.LargeValueFormat(level.GetStorageLimit(made.subtype));
            yield return new BuildingInfoLine(
                GetText(storage), stored == null ? room : $"{SharedCostUtils.LargeValueFormat(stored.Quantity(made.subtype))} / {room}");
        }

        foreach (Currency held in level.storage)
            yield return new BuildingInfoLine(
                TextUtils.Named(GetGuiLanguageEntry("~gui_resource_storage"), LanguageContextHelper.GetCurrencyNameFromMold(held.subtype)),
                SharedCostUtils.LargeValueFormat(held.Quantity));
        if (level.protection is [{ } safe, ..])
            yield return new BuildingInfoLine(GetGuiLanguageEntry("~gui_resource_protection") ?? "",
                GetText("building_info_supply_depot_each", SharedCostUtils.LargeValueFormat(safe.Quantity)));
        if (structure.GetStructureType() == StructureType.Containment)
            yield return new BuildingInfoLine(GetText("execution_reward"), StructureLevelGrids.GetExecutionReward(level));
        if (structure.GetStructureType() == StructureType.Turret)
            yield return new BuildingInfoLine(GetGuiLanguageEntry("~gui_turret_attack") ?? "",
                SharedCostUtils.LargeValueFormat(level.GetAttack()));
        if (GetCapacityName(structure.GetStructureType()) is { } capacity)
            yield return new BuildingInfoLine(capacity,
                SharedCostUtils.LargeValueFormat(level.GetRoomForTroops() + GetBonusRoom(structure)));
        if (level.StaticUnitCapacity > 0)
            yield return new BuildingInfoLine(GetGuiLanguageEntry("~gui_defense_capacity") ?? "",
                SharedCostUtils.LargeValueFormat(level.StaticUnitCapacity));
        foreach (Stat stat in BuffUtils.ConcatenateStats(level.stats))
            yield return new BuildingInfoLine(BuffUtils.GetStatName(stat), StatTexts.Of(stat));
    }

    /// <summary>What research adds to the room at every level.</summary>
    private static int GetBonusRoom(Structure structure) =>
        structure.GetUnitCapacity(Player.GetCurrentPlayer()) - structure.GetUnitCapacity(owner: null);
}
