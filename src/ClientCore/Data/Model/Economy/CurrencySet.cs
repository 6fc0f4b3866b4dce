/*
 * Wraps a list of currencies and offers changes by subtype, each with the reason for it. The
 * overloads that take a Currency only unpack it and pass its subtype and amount on. The list can
 * be handed in, filled from molds or read out, and in the first and last case the caller shares it
 * with the set.
 */
namespace Solvane.ClientCore.Data;

/// <summary>The currencies that a player, an alliance, a structure or a location holds.</summary>
public partial class CurrencySet
{
    /// <summary>Holds nothing, for good.</summary>
    public static readonly CurrencySet Empty = CreateEmptyCurrencySet();

    /// <summary>
    /// The reference is fixed, but a list given to the constructor stays in the caller's hands as
    /// well.
    /// </summary>
    private readonly List<Currency> currencies;

    /// <summary>
    /// The explicit list type selects the list constructor over the one that takes a mold array.
    /// </summary>
    public CurrencySet()
        : this(new List<Currency>())
    {
    }

    /// <summary>Works on this very list.</summary>
    public CurrencySet(List<Currency> currencies) => this.currencies = currencies;

    /// <summary>
    /// Creates the empty list first through the parameterless constructor, since the copy needs an
    /// existing target.
    /// </summary>
    public CurrencySet(CurrencyMold[]? molds)
        : this() => GameData.CopyArrayToList(molds, currencies);

    /// <summary>Each single change; the sender is the currency.</summary>
    public EventSlot<ValueChangeEventArgs> CurrencyChanged { get; } = new();

    /// <summary>
    /// Builds a new set with a list of its own on each call; the shared one is the Empty field.
    /// </summary>
    public static CurrencySet CreateEmptyCurrencySet()
    {
        var set = new CurrencySet();
        set.SetImmutable(true);
        return set;
    }

    public void SetImmutable(bool value)
    {
    }

    public Currency? Get(string? subtype) => throw new NotImplementedException();

    public long Quantity(string? subtype) => throw new NotImplementedException();

    public bool CanSubtract(string? subtype, long quantity) => throw new NotImplementedException();

    public bool ContainsCurrency() => throw new NotImplementedException();

    public Currency? First() => throw new NotImplementedException();

    /// <summary>
    /// Returns the live list, not a copy. Adding or removing entries through it changes the set
    /// without passing through Add or Subtract, so copy it before looping if the loop may change
    /// balances.
    /// </summary>
    public List<Currency> GetCurrencies() => currencies;

    public void Add(string subtype, long quantity, RewardSource currencySource) => throw new NotImplementedException();

    /// <summary>
    /// Forwards only subtype and amount; the object passed in is not itself put into the list here.
    /// </summary>
    public void Add(Currency currency, RewardSource currencySource) => Add(currency.subtype, currency.Quantity, currencySource);

    public void Subtract(string subtype, long quantity, RewardSource currencySource) => throw new NotImplementedException();

    public void Subtract(Currency currency, RewardSource currencySource) => Subtract(currency.subtype, currency.Quantity, currencySource);

    public void SetCurrency(string? subtype, long quantity, RewardSource currencySource) => throw new NotImplementedException();

    public void AddCurrencies(CurrencyMold[]? molds) => GameData.CopyArrayToList(molds, currencies);

    public CurrencySetEventBuffer? GetEventBuffer() => throw new NotImplementedException();

    public void SetEventBuffer(CurrencySetEventBuffer? buffer) => throw new NotImplementedException();
}
