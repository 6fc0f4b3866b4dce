/*
 * Counts the current player's troops for each kind named in two fixed lists, first the mobile
 * units, then the defences. OfPlayer passes each subtype to Count, which looks up its mold and
 * asks SharedUnitUtils for the numbers, and drops the kinds that have no mold. The sequence is
 * lazy, so each enumeration counts again; keep a list where the numbers must not change between
 * two passes.
 */
namespace Solvane.Game.CityPanels;

/// <summary>How many of a kind of troops the player has, and where.</summary>
/// <param name="Unit">The kind, as its document describes it.</param>
/// <param name="Stationed">In the home city.</param>
/// <param name="Deployed">In other cities, on marches, in rallies and with allies.</param>
/// <param name="Bunkered">In the shelter.</param>
/// <param name="IsDefense">Never leaves the city.</param>
public sealed record ArmyCount(Unit Unit, long Stationed, long Deployed, long Bunkered, bool IsDefense)
{
    /// <summary>
    /// OfPlayer yields the kinds in this order. A kind that is missing here is left out of the
    /// count, while a name without a mold is skipped.
    /// </summary>
    private static readonly string[] fullUnitList =
    [
        "tier_1_light_infantry", "tier_1_heavy_infantry", "tier_1_ground_vehicle", "tier_1_air_vehicle", "tier_2_light_infantry",
        "tier_2_heavy_infantry", "tier_2_ground_vehicle", "tier_2_air_vehicle", "tier_3_light_infantry", "tier_3_heavy_infantry",
        "tier_3_ground_vehicle", "tier_3_air_vehicle", "tier_4_light_infantry", "tier_4_heavy_infantry", "tier_4_mech_infantry",
        "tier_4_ground_vehicle", "tier_4_air_vehicle", "tier_4_mech_vehicle", "tier_4_prototype_infantry", "tier_4_prototype_air",
        "tier_4_mech_antiair", "tier_4_mech_antipersonnel", "tier_4_prototype_sniper", "tier_4_prototype_vehicle",
        "tier_4_alien_light_infantry", "tier_4_alien_heavy_infantry", "tier_4_alien_vehicle", "tier_4_alien_air_vehicle",
        "tier_4_prototype_vehicle_speed", "tier_4_mech_vehicle_attack", "tier_4_prototype_infantry_defense",
        "tier_4_prototype_mech_health", "tier_4_prototype_air_attack", "tier_4_prototype_vehicle_attack", "tier_4_prototype_air_speed",
        "tier_4_prototype_air_defense", "tier_5_light_infantry", "tier_5_heavy_infantry", "tier_5_ground_vehicle", "tier_5_air_vehicle",
        "tier_5_mech_new", "tier_5_prototype_new", "tier_5_alien_new", "tier_6_specialized_mech", "tier_6_specialized_prototype",
        "tier_6_specialized_alien", "tier_6_light_infantry", "tier_6_heavy_infantry", "tier_6_ground_vehicle", "tier_6_air_vehicle",
    ];

    /// <summary>
    /// Gives 25 names: tier_0_defense, then four kinds for each of six tiers, from
    /// tier_1_basic_defense to tier_6_air_defense.
    /// </summary>
    private static readonly string[] fullDefenseList =
    [
        "tier_0_defense",
        .. from tier in Enumerable.Range(1, 6)
           from kind in new[] { "basic", "advanced", "experimental", "air" }
           select $"tier_{tier}_{kind}_defense",
    ];

    /// <summary>The current player's whole army, kind by kind.</summary>
    public static IEnumerable<ArmyCount> OfPlayer() =>
        fullUnitList.Select(one => Count(one, isDefense: false))
            .Concat(fullDefenseList.Select(one => Count(one, isDefense: true))).OfType<ArmyCount>();

    /// <summary>
    /// Null means that the subtype has no unit mold; a kind of which the player has none still
    /// gives a record with zeros.
    /// </summary>
    private static ArmyCount? Count(string subtype, bool isDefense)
    {
        if ((Unit?)MoldManager.Get()?.FindMold<UnitMold>(subtype) is not { } unit)
            return null;
        long stationed = SharedUnitUtils.GetFacilityTroops(subtype);
        // Kinds from the defence list get 0 deployed and 0 bunkered without a lookup. For the
        // others the unit itself decides IsDefense, so a kind from the first list can be marked as
        // defence too and still have its deployed and bunkered troops counted.
        return isDefense
            ? new ArmyCount(unit, stationed, 0, 0, true)
            : new ArmyCount(unit, stationed, SharedUnitUtils.GetDeployedTroops(subtype),
                SharedUnitUtils.GetBunkeredTroops(subtype), unit.IsDefenseUnit());
    }
}
