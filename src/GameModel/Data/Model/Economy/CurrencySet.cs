/*
 * Keeps currencies by subtype and tells of changes in two ways. Add, Subtract and SetCurrency look
 * the entry up with Get, change it, then call Announce, which posts CurrencyChanged at once and
 * passes the change to the event buffer, if there is one, to be summed. Follow reaches the same
 * path through Add. An immutable set refuses Add, Subtract and AddCurrencies with a logged error.
 */
namespace Solvane.GameModel.Data;

/// <summary>The currencies that a player, an alliance, a structure or a location holds.</summary>
public sealed class CurrencySet
{
    /// <summary>Holds nothing, for good.</summary>
    public static readonly CurrencySet Empty = CreateEmptyCurrencySet();

    private readonly List<Currency> currencies;
    private CurrencySetEventBuffer? eventBuffer;
    private bool immutable;

    public CurrencySet()
        : this(new List<Currency>())
    {
    }

    /// <summary>Works on this very list.</summary>
    public CurrencySet(List<Currency> currencies) => this.currencies = currencies;

    public CurrencySet(CurrencyMold[]? molds)
        : this() => GameData.CopyArrayToList(molds, currencies);

    /// <summary>Each single change; the sender is the currency.</summary>
    public EventSlot<ValueChangeEventArgs> CurrencyChanged { get; } = new();

    public static CurrencySet CreateEmptyCurrencySet() => new() { immutable = true };

    public Currency? Get(string? subtype)
    {
        if (subtype != null)
            return currencies.Get(subtype);
        LogUtils.LogError("CurrencySet.Get() Subtype was null: ");
        return null;
    }

    /// <summary>
    /// A missing entry and a null subtype both count as 0; for null, Get also logs an error.
    /// </summary>
    public long Quantity(string? subtype) => Get(subtype)?.Quantity ?? 0;

    /// <summary>
    /// Without an entry this is false, even for a quantity of 0.
    /// </summary>
    public bool CanSubtract(string? subtype, long quantity) => Get(subtype) is { } currency && currency.Quantity >= quantity;

    public bool ContainsCurrency() => currencies.Exists(currency => currency.Quantity >= 1);

    public Currency? First() => currencies.At(0);

    /// <summary>
    /// This is the set's own list, not a copy, and changing it directly tells no listener.
    /// </summary>
    public List<Currency> GetCurrencies() => currencies;

    public void Add(string subtype, long quantity, RewardSource currencySource)
    {
        if (IsRefused())
            return;
        if (Get(subtype) is not { } currency)
        {
            // The new entry starts at 0, so that the shared step below brings in the quantity and
            // tells it as the change; an unknown subtype throws.
            currency = Currency.Create(subtype, 0) ?? throw new ArgumentException("Unable to create a currency of subtype: " + subtype);
            currencies.Add(currency);
        }
        currency.Add(quantity);
        Announce(currency, quantity, currencySource);
    }

    public void Add(Currency currency, RewardSource currencySource) => Add(currency.subtype, currency.Quantity, currencySource);

    /// <summary>Takes what there is, at most the quantity; the whole quantity is what listeners are told.</summary>
    public void Subtract(string subtype, long quantity, RewardSource currencySource)
    {
        if (IsRefused() || quantity == 0)
            return;
        if (Get(subtype) is not { } currency)
        {
            LogUtils.LogError("No currency can be subtracted for: " + subtype);
            return;
        }
        currency.Subtract(quantity);
        Announce(currency, -quantity, currencySource);
    }

    public void Subtract(Currency currency, RewardSource currencySource) => Subtract(currency.subtype, currency.Quantity, currencySource);

    /// <summary>Replaces the quantity; the new one is also what listeners are told as the change.</summary>
    public void SetCurrency(string? subtype, long quantity, RewardSource currencySource)
    {
        if (subtype == null)
        {
            LogUtils.LogError("CurrencySet.SetCurrency() Subtype was null: ");
        }
        else if (Get(subtype) is { } currency)
        {
            currency.SetQuantity(quantity);
            Announce(currency, quantity, currencySource);
        }
        else
        {
            Add(subtype, quantity, RewardSource.Unknown);
        }
    }

    /// <summary>Holds from now on what another set does.</summary>
    public void Follow(CurrencySet known)
    {
        // The array is needed because Add may append to the list being walked. Holding 5 against a
        // known 8 adds 3; holding 4 of what the other set lacks adds -4, which leaves 0.
        foreach (string subtype in currencies.Concat(known.currencies).Select(currency => currency.subtype).Distinct().ToArray())
        {
            if (known.Quantity(subtype) - Quantity(subtype) is not 0 and var missing)
                Add(subtype, missing, RewardSource.Unknown);
        }

        // The loop only evens out quantities, so entries that the other set lacks are dropped
        // here, without another event.
        currencies.RemoveAll(currency => known.Get(currency.subtype) == null);
    }

    public void AddCurrencies(CurrencyMold[]? molds)
    {
        if (IsRefused())
            return;
        GameData.CopyArrayToList(molds, currencies);
        // Listeners get null for both sender and arguments here, since no single currency stands
        // for a bulk load; the event buffer is not told.
        CurrencyChanged.Post(null, null!);
    }

    /// <summary>Only the signed-in player's set has one.</summary>
    public CurrencySetEventBuffer? GetEventBuffer() => eventBuffer;

    public void SetEventBuffer(CurrencySetEventBuffer? buffer) => eventBuffer = buffer;

    private bool IsRefused()
    {
        if (immutable)
            LogUtils.LogError("No modification possible");
        return immutable;
    }

    private void Announce(Currency currency, long change, RewardSource source)
    {
        // Checking the count first spares making the arguments when nobody listens.
        if (CurrencyChanged.Count > 0)
            CurrencyChanged.Post(currency, new ValueChangeEventArgs(change));
        eventBuffer?.Adjust(source, currency.subtype, change, currency.Quantity);
    }
}
