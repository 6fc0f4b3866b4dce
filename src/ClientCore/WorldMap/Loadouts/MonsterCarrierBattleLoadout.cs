/*
 * Differs from its base class only in the subtype that it reports.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>Against monsters.</summary>
public sealed class MonsterCarrierBattleLoadout : CarrierBattleLoadout
{
    public const string Subtype = "monster_carrier_battle";

    public override string GetSubtype() => Subtype;
}
