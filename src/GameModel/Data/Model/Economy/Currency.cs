namespace Solvane.GameModel.Data;

public partial class Currency : GameData, IRewardable, ICloneable
{
    /// <summary>Follows a currency's subtype in the name of the stat that scales its production.</summary>
    public const string GenerateModifier = "_generate_modifier";

    [From("tradable")] public bool tradable;
    [From("req_storage")] public bool requireStorage;
    [From("rare")] public bool rare;
    [From("currency_costs", IsFixed = true)] public readonly List<CurrencyCosts> currencyCosts = [];
    public bool readOnly;

    [From("name")] public string Name { get; set; } = "";

    [From("premium")] public bool Premium { get; set; }

    [From("generateToPlayer")] public bool GenerateToPlayer { get; set; }

    [From("load_multiplier")] public long LoadMultiplier { get; set; }

    [From("quantity")] public long Quantity { get; set; }

    /// <summary>A currency of the subtype's template; null for an unknown subtype.</summary>
    public static Currency? Create(string subtype, long quantity)
    {
        var currency = (Currency?)MoldManager.Get()?.GetMold<CurrencyMold>(subtype);
        currency?.Set(quantity);
        return currency;
    }

    public static Currency? Create(Currency currency) => Create(currency.subtype, currency.Quantity);

    public void Set(long value)
    {
        WarnIfReadOnly();
        Quantity = value;
    }

    public void Add(long value) => Set(Quantity + value);

    /// <summary>Takes at most what there is.</summary>
    public void Subtract(long value) => Set(Math.Max(0, Quantity - value));

    public string? GetName() => Name;

    public long GetQuantity() => Quantity;

    public void SetQuantity(long value) => Set(value);

    /// <summary>How much room one unit takes in a march.</summary>
    public long GetLoadMultiplier() => Math.Max(1, LoadMultiplier);

    public void SetReadOnly(bool value) => readOnly = value;

    public object Clone() => Create(this)!;

    private void WarnIfReadOnly()
    {
        if (readOnly)
            LogUtils.LogError("This currency is marked readonly!");
    }
}
