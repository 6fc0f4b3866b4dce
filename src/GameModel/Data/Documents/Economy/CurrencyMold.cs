/*
 * Holds an amount of a currency with its trade, storage and premium flags, and the price options
 * for it.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("currency", Runtime = typeof(Currency))]
public partial class CurrencyMold : JsonGameMold, IRewardable
{
    [Key] public string? name;
    [Key] public bool tradable;
    [Key] public bool req_storage;
    [Key] public bool rare;
    [Key] public bool premium;
    [Key(Lenient)] public long quantity;
    [Key(Lenient)] public long load_multiplier;
    [Key] public CurrencyCostsMold[]? currency_costs;
    [Key("generate_to_player")] public bool generateToPlayer;

    public string? GetName() => name;

    public long GetQuantity() => quantity;

    /// <summary>
    /// Needs no cast, since this quantity is a long, unlike that of items and caches.
    /// </summary>
    public void SetQuantity(long value) => quantity = value;
}
