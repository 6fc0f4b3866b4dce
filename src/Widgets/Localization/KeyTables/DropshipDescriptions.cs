/*
 * Maps a dropship class to its text through one fixed table shared by all instances; the keys
 * follow a pattern, carrier_cargo_description for Cargo, yet they are written out, so a new class
 * needs a row.
 */
namespace Solvane.Widgets.Localization;

/// <summary>What a class of dropships is built for.</summary>
public sealed class DropshipDescriptions
{
    private static readonly TextKeys<CarrierType> descriptions = new()
    {
        { CarrierType.Generic, "carrier_generic_description" },
        { CarrierType.Combat, "carrier_combat_description" },
        { CarrierType.Speed, "carrier_speed_description" },
        { CarrierType.Contest, "carrier_contest_description" },
        { CarrierType.Cargo, "carrier_cargo_description" },
    };

    public string? Get(CarrierType carrier) => descriptions.Text(carrier);
}
