/*
 * Holds the carriers that carrier battle loadouts share, reading and writing them under one key
 * and leaving other keys to the base class.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>The carriers of a carrier battle.</summary>
public abstract class CarrierBattleLoadout : IndexedLoadout
{
    private const string Carriers = "carriers";

    public IReadOnlyList<LoadoutCarrierBattleCarrier> battleCarriers { get; private set; } = [];

    /// <summary>
    /// A new one, with index -1 and no carriers, is invalid; index 0 with one carrier is enough.
    /// </summary>
    public override bool IsValid() => base.IsValid() && battleCarriers.Count > 0;

    public override void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        if (key == Carriers)
            battleCarriers = Read<LoadoutCarrierBattleCarrier>(registry, value);
        else
            base.ParseKey(registry, key, value);
    }

    protected override void WriteContent(JsonData entry) =>
        entry[Carriers] = JsonData.NewArray(battleCarriers.Select(static one => one.Write()));
}
