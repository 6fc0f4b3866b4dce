/*
 * Document of a location on the map with its target subtype, lifetime stamps, monster health, and
 * the currencies and units it holds.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("private_location", Runtime = typeof(PrivateLocation))]
public partial class PrivateLocationMold : JsonGameMold, IDataTarget
{
    [Key] public string? target_subtype;
    /// <summary>
    /// Both coordinates start at -1, which keeps a position that was never set apart from 0, 0.
    /// </summary>
    [Key] public int x = -1;
    [Key] public int y = -1;
    [Key(Lenient | Quiet)] public int monster_health;
    [Key(Lenient | Quiet)] public long created_ts;
    [Key(Lenient | Quiet)] public long expire_ts;
    [Key] public CurrencyMold[]? currencies;
    [Key] public UnitMold[]? units;

    public string? GetTargetSubtype() => target_subtype;
}
