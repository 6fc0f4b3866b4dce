/*
 * Adds to the shared carrier battle loadout only the subtype that files store.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>Against a player.</summary>
public sealed class HumanCarrierBattleLoadout : CarrierBattleLoadout
{
    public const string Subtype = "human_carrier_battle";

    public override string GetSubtype() => Subtype;
}
