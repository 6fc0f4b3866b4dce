/*
 * Lists the currencies in the order of their subtypes: CurrencyTypeConverter adds 1 to the value,
 * so Shards (0) is "currency1" and Alliance (7) is "currency8", and a new order would change these
 * names.
 */
namespace Solvane.Widgets.Localization;

public enum CurrencyType
{
    Shards, CasinoChips, Tech, Food, Oil, Alloy, Neutronium, Alliance,
}
