/*
 * Holds fixed lists of unit type subtypes and answers which documents belong to a list and whether
 * a subtype is in it. Membership is tested on the names alone, while IncludedUnits looks the
 * documents up through MoldManager on each call.
 */
namespace Solvane.Widgets.Localization;

/// <summary>A named list of unit types, by which production windows choose what they show.</summary>
public sealed class UnitTypeGroup(string name, string[] includedUnits)
{
    public static readonly UnitTypeGroup GroundUnits = new("unit_group_ground_units", ["light_infantry", "heavy_infantry", "vehicle"]);

    public static readonly UnitTypeGroup GroundDefenses =
        new("unit_group_ground_defenses", ["basic_defense", "advanced_defense", "experimental_defense"]);

    public static readonly UnitTypeGroup Infantry = new("unit_group_infantry", ["light_infantry", "heavy_infantry"]);

    public static readonly UnitTypeGroup Vehicles = new("unit_group_vehicles", ["vehicle", "air"]);

    public static readonly UnitTypeGroup Defenses =
        new("unit_group_defenses", ["basic_defense", "advanced_defense", "experimental_defense", "air_defense"]);

    public static readonly UnitTypeGroup SpecializedInfantry = new(
        "unit_group_specialized_infantry",
        ["mech_infantry", "prototype_infantry", "prototype_sniper", "alien_light_infantry", "alien_heavy_infantry"]);

    public static readonly UnitTypeGroup SpecializedVehicles = new(
        "unit_group_specialized_vehicles",
        [
            "mech_vehicle", "prototype_air", "prototype_vehicle", "mech_antiair", "mech_antipersonnel", "alien_air_vehicle",
            "alien_vehicle", "mech_aircraft",
        ]);

    /// <summary>
    /// Must stay below the two lists it joins, since static fields are set in the order they are
    /// written; above them it would read null.
    /// </summary>
    public static readonly UnitTypeGroup FullSpecializedList =
        new("unit_group_specialized_vehicles", [.. SpecializedInfantry.includedUnits, .. SpecializedVehicles.includedUnits]);

    /// <summary>
    /// Inside the members this name means the field, not the constructor's parameter.
    /// </summary>
    private readonly string[] includedUnits = includedUnits;

    public string Name => name;

    /// <summary>The documents of the group's unit types, as far as they exist. Not kept, since documents may be loaded anew.</summary>
    public List<UnitTypeMold> IncludedUnits => PopulateGroup(includedUnits);

    /// <summary>
    /// Keeps the order of the subtypes. A missing document gives null, which OfType drops; without
    /// a MoldManager the list is empty.
    /// </summary>
    public static List<UnitTypeMold> PopulateGroup(string[] subtypes) =>
        [.. subtypes.Select(subtype => MoldManager.Get()?.GetMold<UnitTypeMold>(subtype)).OfType<UnitTypeMold>()];

    /// <summary>
    /// Compares exactly, with case; null is in no group.
    /// </summary>
    public bool IsUnitTypeInGroup(string? unitTypeSubtype) => includedUnits.Contains(unitTypeSubtype);
}
