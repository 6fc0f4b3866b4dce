/*
 * Describes a currency and the amount held of it, so the same type serves as a balance in a
 * CurrencySet and as a line of a reward. The amount is a long throughout, so reading or setting it
 * through IRewardable loses nothing.
 */
namespace Solvane.ClientCore.Data;

public partial class Currency : GameData, IRewardable
{
    [From("name")] public string Name { get; set; } = "";
    [From("tradable")] public bool tradable;
    [From("req_storage")] public bool requireStorage;
    [From("rare")] public bool rare;
    [From("premium")] public bool Premium { get; set; }
    [From("generateToPlayer")] public bool GenerateToPlayer { get; set; }
    [From("load_multiplier")] public long LoadMultiplier { get; set; }
    [From("quantity")] public long Quantity { get; set; }
    [From("currency_costs")] public readonly List<CurrencyCosts> currencyCosts = [];
    public bool readOnly;

    public string? GetName() => Name;

    public long GetQuantity() => Quantity;

    public void SetQuantity(long value) => Quantity = value;
}
