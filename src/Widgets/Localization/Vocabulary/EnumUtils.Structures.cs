/*
 * Describes structures and the places they stand: their icons, slots, building sites, city types
 * and the currencies they produce. A structure type leads to its slot through the structure's
 * mold, and the slot type in turn leads to the building site shown during construction. The
 * remaining lookups go straight from a static table or a switch to the answer. Most gaps end in a
 * plain default, some with a warning, but an unknown city subtype and a request for the currency
 * of a non-producer throw.
 */
using static Solvane.Widgets.Localization.StructureType;

namespace Solvane.Widgets.Localization;

/// <summary>The game's vocabulary: subtypes, enumerations, sprite names and language keys, and the ways between them.</summary>
public static partial class EnumUtils
{
    /// <summary>
    /// Read from structure to icon. The reverse would be ambiguous, since StrategicOutpost and
    /// HarvestOutpost share "structure_icon_plain", which is also what GetBuildingSpriteName
    /// returns for a structure without an entry.
    /// </summary>
    private static readonly SubtypeTable<StructureType> buildingSprites = new()
    {
        { Headquarters, "structure_icon_headquarters" },
        { OilRig, "structure_icon_oil" },
        { HydroponicFarm, "structure_icon_farm" },
        { AlloyRefinery, "structure_icon_alloy_refinery" },
        { BlackMarket, "structure_icon_market" },
        { SupplyDepot, "structure_icon_supply" },
        { Barracks, "structure_icon_barracks" },
        { CommandPost, "structure_icon_command" },
        { SatelliteUplink, "structure_icon_uplink" },
        { MedicalBay, "structure_icon_medical" },
        { Factory, "structure_icon_factory" },
        { GlobalNetwork, "structure_icon_network" },
        { Containment, "structure_icon_alien_containment" },
        { ResearchLab, "structure_icon_research" },
        { Engineering, "structure_icon_engineering" },
        { SecurityStation, "structure_icon_security" },
        { Wall, "structure_icon_wall" },
        { Turret, "structure_icon_tower" },
        { Airstrip, "structure_icon_airstrip" },
        { StrategicOutpost, "structure_icon_plain" },
        { HarvestOutpost, "structure_icon_plain" },
        { SituationRoom, "structure_icon_meeting" },
        { Shelter, "structure_icon_bunker" },
        { ShardCondenser, "structure_icon_shard" },
        { HeroArmory, "structure_icon_hero_armory" },
        { RoboticsBay, "structure_icon_robotics_bay" },
        { ExperimentationChamber, "structure_icon_experimentation_chamber" },
        { AlienGeneticsLab, "structure_icon_alien_genetics_lab" },
    };

    /// <summary>
    /// Several slots share one building site: Uplink, Interior and Condenser use Interior, Factory
    /// and Barracks use Barracks, and Shelter uses HeroArmory. A structure whose mold or slot is
    /// missing is given SlotType.Interior by GetStructureSlotType, and so ends at the Interior site
    /// here. A new slot type needs a line, or GetConstructionType warns and returns None.
    /// </summary>
    private static readonly Dictionary<SlotType, ConstructionType> constructionTypes = new()
    {
        [SlotType.Headquarters] = ConstructionType.Headquarters,
        [SlotType.Turrets] = ConstructionType.Turret,
        [SlotType.Wall] = ConstructionType.Walls,
        [SlotType.Uplink] = ConstructionType.Interior,
        [SlotType.Factory] = ConstructionType.Barracks,
        [SlotType.Barracks] = ConstructionType.Barracks,
        [SlotType.Interior] = ConstructionType.Interior,
        [SlotType.Exterior] = ConstructionType.Exterior,
        [SlotType.Airstrip] = ConstructionType.Airstrip,
        [SlotType.Network] = ConstructionType.Network,
        [SlotType.Shelter] = ConstructionType.HeroArmory,
        [SlotType.Condenser] = ConstructionType.Interior,
        [SlotType.HeroArmory] = ConstructionType.HeroArmory,
        [SlotType.RoboticsBay] = ConstructionType.RoboticsBay,
        [SlotType.ExperimentationChamber] = ConstructionType.ExperimentationChamber,
        [SlotType.AlienGeneticsLab] = ConstructionType.AlienGeneticsLab,
    };

    /// <summary>
    /// No pair is written out, so the subtype is the member's name exactly as spelt in the enum.
    /// Renaming a CityType member would change which subtype is recognised, and the old one would
    /// then throw.
    /// </summary>
    private static readonly SubtypeTable<CityType> cityTypes = new SubtypeTable<CityType>(
        OnUnknown.Throw<CityType>("Sub type [{0}] not mapped to a city type!")).AddRest(type => type.ToString());

    /// <summary>
    /// The knowledge tab has no key here, so GetFacilityOverviewName returns an empty string for
    /// it.
    /// </summary>
    private static readonly TextKeys<OverviewPanelType> facilityOverviews = new()
    {
        { OverviewPanelType.combat, "combat_overview" },
        { OverviewPanelType.hero, "hero_overview" },
        { OverviewPanelType.drone, "drone_overview" },
        { OverviewPanelType.efficiency, "efficiency_overview" },
        { OverviewPanelType.productionSpeed, "production_speed_overview" },
        { OverviewPanelType.deployment, "deployment_overview" },
        { OverviewPanelType.world, "world_overview" },
    };

    /// <summary>
    /// Serves two methods that treat a non-producer differently. For Headquarters,
    /// GetCurrencyTypeByStructureType throws an ArgumentException, while
    /// GetCurrencySpriteNameFromResourceName returns null. Adding a producer here makes both of
    /// them know it; its picture also needs an entry in currencySprites.
    /// </summary>
    private static readonly Dictionary<StructureType, CurrencyType> products = new()
    {
        [OilRig] = CurrencyType.Oil,
        [HydroponicFarm] = CurrencyType.Food,
        [AlloyRefinery] = CurrencyType.Alloy,
        [BlackMarket] = CurrencyType.Tech,
        [Engineering] = CurrencyType.Neutronium,
    };

    /// <summary>The slot that a structure's document names.</summary>
    public static SlotType GetStructureSlotType(StructureType structureType) =>
        MoldManager.Get()?.GetMold<StructureMold>(StructureTypeConverter.Get(structureType))?.slot is { } slot
            ? SlotTypeConverter.Get(slot.subtype)
            : SlotType.Interior;

    /// <summary>The building site shown on a slot while its structure is being built.</summary>
    public static ConstructionType GetConstructionType(SlotType slotType)
    {
        if (constructionTypes.TryGetValue(slotType, out var construction))
            return construction;
        // A slot without an entry is reported but does not stop the caller, which receives None
        // and has to cope with having no building site.
        LogUtils.LogWarning($"Slot: {slotType} doesn't have a construction type currently.");
        return ConstructionType.None;
    }

    /// <summary>
    /// The fallback keeps the result non-null, so a structure without an icon of its own shows the
    /// plain one, with no warning logged.
    /// </summary>
    public static string GetBuildingSpriteName(StructureType structureType) =>
        buildingSprites.Find(structureType) ?? "structure_icon_plain";

    public static CityType GetCityType(string? subtype) => cityTypes.Get(subtype);

    /// <summary>
    /// The match is exact and case-sensitive, so "Headquarters" gives other, as do null and any
    /// unlisted subtype. Unlike GetCityType, it neither throws nor logs.
    /// </summary>
    public static CityCoreSubtype GetCityCoreSubtype(string? subtype) => subtype switch
    {
        "headquarters" => CityCoreSubtype.headquarters,
        "outpost_harvest" => CityCoreSubtype.outpost_harvest,
        "outpost_strategic" => CityCoreSubtype.outpost_strategic,
        _ => CityCoreSubtype.other,
    };

    /// <summary>The language key of a tab of the facility overview.</summary>
    public static string GetFacilityOverviewName(OverviewPanelType panelType) => facilityOverviews.Key(panelType) ?? "";

    /// <summary>The currency that a producer makes.</summary>
    public static CurrencyType GetCurrencyTypeByStructureType(StructureType structureType) =>
        products.TryGetValue(structureType, out var currency) ? currency : throw new ArgumentException("Invalid Resource Category");

    /// <summary>The picture of what a producer makes, by the producer's subtype.</summary>
    public static string? GetCurrencySpriteNameFromResourceName(string? ResourceString) =>
        StructureTypeConverter.Subtypes.TryGet(ResourceString, out var structure) && products.TryGetValue(structure, out var currency)
            ? currencySprites.Find(currency)
            : null;
}
