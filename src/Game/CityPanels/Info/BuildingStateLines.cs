/*
 * Makes the lines that depend on what goes on now: idle or filling, how many are inside, and
 * totals over the home or all cities. BuildingInfoLines.Of appends them to the values of the
 * level. Of puts an idle line, if one applies, before the lines that OfKind picks by structure
 * type, and OfKind hands the longer cases to helpers. Nothing is stored here; each call reads the
 * current player and the structure afresh. BuildingInfoPanel uses FindWork too, so its timer and
 * the idle line don't appear together.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>What a structure does at this moment, and what all of its kind bring together.</summary>
[LanguageKeys]
public static class BuildingStateLines
{
    private const string Total = "building_info_total";
    private const string Bonuses = "building_info_resource_producer_bonus";
    private const string TimeUntilFull = "building_info_resource_producer_time_until_full";
    private const string Full = "building_info_resource_producer_status_full";
    private const string Empty = "building_info_resource_producer_status_empty";
    private const string Harvesting = "building_info_resource_producer_status_harvesting";
    private const string Outposts = "view_outposts";
    private const string OutpostsBuilt = "building_info_engineering_outposts_build";
    private const string Reinforcements = "building_info_security_station_troops";
    private const string Status = "building_info_status";
    private const string Wounded = "building_info_wounded";
    private const string NoRecruits = "building_info_barracks_status_idle";
    private const string NoOrders = "building_info_factory_status_idle";
    private const string NoPatients = "building_info_medical_bay_status_idle";
    /// <summary>
    /// Only shown beside the number of outposts; it limits nothing here.
    /// </summary>
    private const int MostOutposts = 3;
    private const int MinutesPerHour = 60;

    /// <summary>
    /// These kinds count as one group: OfOrders passes the whole array for any of them, so all
    /// three show the same total.
    /// </summary>
    private static readonly StructureType[] specialists =
        [StructureType.RoboticsBay, StructureType.ExperimentationChamber, StructureType.AlienGeneticsLab];

    /// <summary>What the structure is busy with; null when it waits.</summary>
    public static GameTimer? FindWork(Structure structure) => structure.GetStructureType() == StructureType.ResearchLab
        ? ResearchUtils.GetCurrentResearch()?.GetTimer()
        : structure.ProductionQueue is { } name && structure.City?.GetProductionQueue(name) is { } queue && !queue.IsEmpty()
            ? queue.troopTimer
            : null;

    /// <summary>How many units can be ordered at once where such structures make them.</summary>
    public static int GetRoomForOrders(City home, params StructureType[] types) => home.structures
        .Where(one => types.Contains(one.GetStructureType()))
        .Select(one => home.GetProductionQueue(one.ProductionQueue)).OfType<ProductionQueue>().Distinct()
        .Sum(home.CalculateProductionCapacity);

    /// <summary>
    /// An idle line needs a built structure, a text for its kind and no running work. Barracks at
    /// level 3 with an empty queue get one; at level 0 they get only the lines of their kind.
    /// </summary>
    public static IEnumerable<BuildingInfoLine> Of(Structure structure) =>
        structure.Level > 0 && GetIdleText(structure) is { } idle && FindWork(structure) == null
            ? [Line(GetText(Status), idle), .. OfKind(structure)]
            : OfKind(structure);

    /// <summary>
    /// Null means that no idle line is shown. A medical bay counts as idle only with nobody in it,
    /// so wounded who wait without a running timer don't lead to the text for no patients.
    /// </summary>
    private static string? GetIdleText(Structure structure) => structure.GetStructureType() switch
    {
        StructureType.Barracks => GetText(NoRecruits),
        StructureType.MedicalBay when structure.GetTotalUnitCount() == 0 => GetText(NoPatients),
        StructureType.Factory or StructureType.ResearchLab or StructureType.RoboticsBay
            or StructureType.ExperimentationChamber or StructureType.AlienGeneticsLab =>
            GetText(NoOrders),
        _ => null,
    };

    /// <summary>
    /// Without a current player there are no lines, and neither are there for kinds not listed. For
    /// a medical bay, the wounded are those in this one, while the capacity is summed over all bays
    /// at home.
    /// </summary>
    private static IEnumerable<BuildingInfoLine> OfKind(Structure structure) => Player.GetCurrentPlayer() is not { } player
        ? []
        : structure.GetStructureType() switch
        {
            StructureType.HydroponicFarm or StructureType.OilRig or StructureType.AlloyRefinery or StructureType.BlackMarket =>
                OfProducer(structure),
            StructureType.Barracks or StructureType.Factory
                or StructureType.RoboticsBay or StructureType.ExperimentationChamber or StructureType.AlienGeneticsLab =>
                    [OfOrders(player, structure.GetStructureType())],
            StructureType.MedicalBay =>
            [
                Line(GetText(Wounded), Number(structure.GetTotalUnitCount())),
                Line(
                    InAll(BuildingInfoLines.GetCapacityName(StructureType.MedicalBay) ?? ""),
                    Number(player.GetHome()?.structures.Where(one => one.GetStructureType() == StructureType.MedicalBay)
                        .Sum(one => one.GetUnitCapacity(player)) ?? 0)),
            ],
            StructureType.SupplyDepot => OfDepots(player),
            StructureType.SecurityStation =>
                [Line(GetText(Reinforcements), $"{Number(structure.GetTotalUnitCount())} / {Number(structure.GetUnitCapacity(player))}")],
            StructureType.Engineering => OfOutposts(player),
            StructureType.Headquarters or StructureType.Airstrip =>
                [OfStat(player, "march_unit_capacity"), OfStat(player, "march_maximum")],
            StructureType.SituationRoom => [OfStat(player, "rally_capacity")],
            StructureType.GlobalNetwork => [OfStat(player, "march_currency_capacity"), OfTradeTax(player)],
            StructureType.SatelliteUplink => [OfStat(player, "radar_level"), OfStat(player, "scan_range", "sectors_text")],
            _ => [],
        };

    private static IEnumerable<BuildingInfoLine> OfProducer(Structure structure)
    {
        // Only the first resource counts. Without a current level, or with a level that makes
        // nothing, there are no lines.
        if (structure.GetCurrentLevel() is not { GeneratedResources: [{ } made, ..] } level)
            yield break;
        long perMinute = SharedStructureUtils.GetProduction(made);
        // The difference between actual and base production, by the hour: 60 a minute on a base of
        // 50 gives +600. A negative number brings its own sign, so only the plus is added, and 0
        // gets no line.
        long bonus = (perMinute - made.Quantity) * MinutesPerHour;
        if (bonus != 0)
            yield return Line(GetText(Bonuses), (bonus > 0 ? "+" : "") + Number(bonus));

        long room = level.GetStorageLimit(made.subtype);
        long stored = structure.CurrencySet.Quantity(made.subtype);
        // Full is tested first, so a structure with no room and nothing stored counts as full, not
        // as empty.
        string status = stored >= room ? Full : stored == 0 ? Empty : Harvesting;
        // A share is shown when it is full or makes less than 1 a minute, which also keeps the
        // division below from dividing by 0. Otherwise the time left is counted in whole minutes,
        // and the factor 60 turns them into seconds: 630 missing at 50 a minute gives 12 minutes,
        // so 720.
        yield return Line(GetText(status), stored >= room || perMinute < 1
            ? SharedFormatUtils.GetPercentageFromSlider(stored, room) + "%"
            : GetText(TimeUntilFull, "", TimeUtils.GetTimeDurationText((room - stored) / perMinute * MinutesPerHour), ""));
    }

    /// <summary>Each resource has the same room, so one stands for all.</summary>
    private static IEnumerable<BuildingInfoLine> OfDepots(Player player)
    {
        if (player.GetHome() is not { } home)
            yield break;
        string food = CurrencyTypeConverter.Get(CurrencyType.Food);
        // The name of the stat is built from the currency's name, so both limits below must use
        // the same currency as this share.
        double safeShare = player.GetStatValue($"structure_{food}_protected_modifier");
        yield return Line(InAll(Gui("~gui_resource_storage")), Each(home.GetCurrencyLimit(food)));
        yield return Line(InAll(Gui("~gui_resource_protection")), Each(home.GetProtectionLimit(food, safeShare)));
    }

    private static IEnumerable<BuildingInfoLine> OfOutposts(Player player)
    {
        // The first structure of a city decides what kind of outpost it is, so the order of
        // structures matters. Cities without any are dropped.
        List<Structure> cores = [.. player.cities.Select(one => one.structures.FirstOrDefault()).OfType<Structure>()];
        List<Structure> harvesters = [.. cores.Where(one => one.GetStructureType() == StructureType.HarvestOutpost)];
        // Both kinds of outpost count towards the number, but only harvest outposts add
        // neutronium. One of each gives a count of 2 and the income of one.
        int count = harvesters.Count + cores.Count(one => one.GetStructureType() == StructureType.StrategicOutpost);
        long neutronium = harvesters.Sum(one => OutpostTexts.GetOwnIncomePerHour(one.GetCurrentLevel()));
        yield return Line(GetText(Outposts), GetText(OutpostsBuilt, count, MostOutposts));
        yield return Line(GetText("neutronium_generation"), Number(neutronium));
    }

    /// <summary>With what research and the hero add to the structure.</summary>
    private static BuildingInfoLine OfStat(Player player, string subtype, string? unitKey = null)
    {
        // The cast cuts off fractions, and the noun is chosen by the same cut number, so the two
        // agree.
        long value = (long)player.GetStatValue(subtype);
        return Line(
            InAll(BuffUtils.GetStatName(subtype)),
            Number(value) + (unitKey == null ? "" : " " + CountedNoun.After(value, unitKey)));
    }

    private static BuildingInfoLine OfTradeTax(Player player)
    {
        const string tax = "march_currency_tax_modifier";
        // Doesn't go through OfStat because the value is a share: its cast to long would turn 0.15
        // into 0.
        return Line(InAll(BuffUtils.GetStatName(tax)),
            SharedFormatUtils.LegacyPercentDisplay.DisplayDoublePercentageRound(player.GetStatValue(tax)));
    }

    /// <summary>
    /// Barracks and factories add up only their own kind, specialists all three. Without a home the
    /// room is 0.
    /// </summary>
    private static BuildingInfoLine OfOrders(Player player, StructureType type) => Line(
        InAll(BuildingInfoLines.GetCapacityName(type) ?? ""),
        Number(player.GetHome() is { } home ? GetRoomForOrders(home, specialists.Contains(type) ? specialists : [type]) : 0));

    private static BuildingInfoLine Line(string name, string value) => new(name, value);

    /// <summary>
    /// Wraps the name in the text for totals, which sets these lines apart from the values of the
    /// single structure.
    /// </summary>
    private static string InAll(string name) => GetText(Total, name);

    private static string Each(long amount) => GetText("building_info_supply_depot_each", Number(amount));

    private static string Number(long amount) => SharedCostUtils.LargeValueFormat(amount);

    private static string Gui(string key) => GetGuiLanguageEntry(key) ?? "";
}
