/*
 * Fills the panel of a field with its name, the first currency found in it and an hourly rate.
 * Fill hides what has no value to show, and ShowRate chooses the rate. Only a missing location
 * removes the panel; a field without currency keeps it.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A field: what is in it, and how fast it is gathered, or what an outpost would make there.</summary>
public sealed class TileInfoPanelResource : TileInfoPanel
{
    [Wired] private Image resourceIcon = null!;
    [Wired] private Label resourceName = null!;
    [Wired] private Label resourceType = null!;
    [Wired] private Label gatherRate = null!;

    protected override bool IsRefreshed => true;

    protected override bool Fill()
    {
        if (Target.Location is not { } field)
            return false;
        SetTitle(LanguageContext.GetText("tooltip_resource_deposit"));
        resourceName.Text = LanguageContext.GetServerLanguageEntry(field.Name) ?? "";
        Currency? held = field.CurrencySet.GetCurrencies().FirstOrDefault();
        resourceIcon.Object.SetActive(held != null);
        resourceType.Object.SetActive(held != null && field.CanGather());
        gatherRate.Object.SetActive(held != null);
        if (held == null)
            return true;
        SpriteResourceUtils.SetCurrencySprite(CurrencyTypeConverter.Get(held.subtype), resourceIcon);
        resourceType.Text = TextUtils.DisplayShortenedValue(held.Quantity, invert: true);
        ShowRate(field);
        return true;
    }

    private void ShowRate(Location field)
    {
        // Stays false for a field that can't be gathered, whoever holds the land, so an outpost's
        // income is shown in the ordinary colour.
        bool isFriendly = field.CanGather() && Target.Grid?.GetTerritoryAt(field.X, field.Y)?.IsFriendlyTerritory() == true;
        // Without gathering this is an outpost's first income; with it, the hourly rate of the
        // currency that is generated, or 0 if there is none.
        long rate = !field.CanGather() ? OutpostTexts.GetFirstIncomePerHour()
            : field.GetGeneratingCurrency() is { } made ? field.GetHourlyRate(made.subtype, isFriendly)
            : 0;
        gatherRate.Text = $"{TextUtils.DisplayShortenedValue(rate)}/{LanguageContext.GetText("hours_short")}";
        gatherRate.Colour = isFriendly ? TextUtils.greenColor : TextUtils.secondary1Color;
    }
}
