namespace Solvane.GameModel.Rules;

/// <summary>The stats that an item for all of a player's fighters raises.</summary>
public static class FighterBoosts
{
    /// <summary>Everything that fights and can be boosted, the city's own guns aside.</summary>
    private static readonly string[] fighters =
    [
        "light_infantry", "heavy_infantry", "vehicle", "air", "basic_defense", "advanced_defense", "experimental_defense", "air_defense",
        "mech_infantry", "mech_vehicle", "mech_antiair", "mech_antipersonnel", "prototype_infantry", "prototype_sniper",
        "prototype_vehicle", "prototype_air", "alien_light_infantry", "alien_heavy_infantry", "alien_vehicle", "alien_air_vehicle",
        "hero", "mech_aircraft",
    ];

    public static IReadOnlyList<string> AttackModifierSubtypes { get; } =
        ["structure_attack_modifier", .. fighters.Select(fighter => fighter + "_attack_modifier")];

    public static IReadOnlyList<string> DefenseModifierSubtypes { get; } = [.. fighters.Select(fighter => fighter + "_defense_modifier")];
}
