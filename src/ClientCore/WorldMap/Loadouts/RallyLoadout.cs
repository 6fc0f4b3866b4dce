/*
 * Holds just the carriers of a rally and converts them from and to JSON. ParseKey accepts a full
 * list or a single subtype, and both end up in marchCarriers, which WriteLoadoutObject writes as a
 * list.
 */
namespace Solvane.ClientCore.WorldMap;

/// <summary>The dropships of a rally. It has neither name nor place.</summary>
public sealed class RallyLoadout : Loadout
{
    public const string Subtype = "rally";

    /// <summary>Older files know one carrier, by its kind alone.</summary>
    internal const string OnlyCarrier = "warlordSubtype";

    private const string Carriers = "warlords";

    public IReadOnlyList<LoadoutMarchCarrier> marchCarriers { get; private set; } = [];

    /// <summary>
    /// A rally without carriers doesn't count as valid.
    /// </summary>
    public override bool IsValid() => marchCarriers.Count > 0;

    public override string GetSubtype() => Subtype;

    public override void ParseKey(MoldManager? registry, string key, JsonData? value)
    {
        if (key == Carriers)
            marchCarriers = Read<LoadoutMarchCarrier>(registry, value);
        else if (key == OnlyCarrier)
            marchCarriers = ReadOnlyCarrier(value) ?? marchCarriers;
        else
            base.ParseKey(registry, key, value);
    }

    public override void WriteLoadoutObject(JsonData entry) =>
        entry[Carriers] = JsonData.NewArray(marchCarriers.Select(static one => one.Write()));

    /// <summary>
    /// Text such as "scout" gives a list of one carrier with that subtype. Anything else gives
    /// null, on which callers keep the carriers they have.
    /// </summary>
    internal static IReadOnlyList<LoadoutMarchCarrier>? ReadOnlyCarrier(JsonData? value) =>
        value is { IsText: true } ? [new LoadoutMarchCarrier { subtype = (string)value }] : null;
}
