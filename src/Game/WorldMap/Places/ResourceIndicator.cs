/*
 * Shows the icon of the currency that a field holds, and hides the icon where there is none.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A field, by what can be gathered there.</summary>
public sealed class ResourceIndicator : LocationBaseCanvas
{
    [Wired] private Image resourceIcon = null!;

    public override void SetLocation(Location shown)
    {
        base.SetLocation(shown);
        // What lies there counts first; only without it does the generated currency decide.
        string? currency = shown.CurrencySet.GetCurrencies().At(0)?.subtype ?? shown.GetGeneratingCurrency()?.subtype;
        resourceIcon.Object.SetActive(currency != null);
        if (currency != null)
            SpriteResourceUtils.SetCurrencySpriteLarge(CurrencyTypeConverter.Get(currency), resourceIcon);
    }
}
