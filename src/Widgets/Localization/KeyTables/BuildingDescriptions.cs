/*
 * Gives two texts for a structure, a short and a long one, from a single list of key stems. When
 * the class is set up, Keys walks that list once per ending and builds one table for each length.
 * The two public methods only look the structure up in their table, so one new row in the list
 * serves both.
 */
using static Solvane.Widgets.Localization.StructureType;

namespace Solvane.Widgets.Localization;

/// <summary>What a structure does: in a few words for a list, in some sentences for its own window. Outposts have neither.</summary>
public sealed class BuildingDescriptions
{
    /// <summary>
    /// The stem can't be worked out from the enum name: SecurityStation has the plural
    /// securitystations, and ShardCondenser is just condenser. The list must stand above the two
    /// tables, since static fields are set in the order they are written and Keys would otherwise
    /// loop over null.
    /// </summary>
    private static readonly (StructureType Structure, string Name)[] structures =
    [
        (Headquarters, "hq"),
        (OilRig, "oilrig"),
        (HydroponicFarm, "farm"),
        (AlloyRefinery, "alloyrefinery"),
        (BlackMarket, "blackmarket"),
        (SupplyDepot, "supplydepot"),
        (Barracks, "barracks"),
        (CommandPost, "commandpost"),
        (SatelliteUplink, "satelliteuplink"),
        (MedicalBay, "medicalbay"),
        (Factory, "factory"),
        (GlobalNetwork, "globalnetwork"),
        (Containment, "containment"),
        (ResearchLab, "researchlab"),
        (Engineering, "engineering"),
        (SecurityStation, "securitystations"),
        (Wall, "wall"),
        (Turret, "turret"),
        (Airstrip, "airstrip"),
        (SituationRoom, "situationroom"),
        (Shelter, "shelter"),
        (ShardCondenser, "condenser"),
        (HeroArmory, "hero_armory"),
        (RoboticsBay, "robotics_bay"),
        (ExperimentationChamber, "experimentation_chamber"),
        (AlienGeneticsLab, "alien_genetics_lab"),
    ];

    private static readonly TextKeys<StructureType> shortDescriptions = Keys("_short_description");

    private static readonly TextKeys<StructureType> longDescriptions = Keys("_long_description");

    public string? GetShortDescription(StructureType structure) => shortDescriptions.Text(structure);

    public string? GetLongDescription(StructureType structure) => longDescriptions.Text(structure);

    /// <summary>
    /// Joins stem and ending, so OilRig with _long_description gets the key
    /// oilrig_long_description.
    /// </summary>
    private static TextKeys<StructureType> Keys(string ending)
    {
        var keys = new TextKeys<StructureType>();
        foreach (var (structure, name) in structures)
            keys.Add(structure, name + ending);
        return keys;
    }
}
