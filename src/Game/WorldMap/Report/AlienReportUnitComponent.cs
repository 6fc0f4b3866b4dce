namespace Solvane.Game.WorldMap;

/// <summary>Troops of one kind that hold a place. A tap tells what they can do.</summary>
public sealed class AlienReportUnitComponent : Component
{
    [Wired] private Label quantity = null!;
    [Wired] private Label unitName = null!;
    [Wired] private Image icon = null!;

    private string unitSubtype = "";

    public void Init(Unit unit)
    {
        unitSubtype = unit.subtype;
        quantity.Text = TextUtils.DisplayShortenedValue(unit.Quantity);
        unitName.Text = LanguageContext.GetServerLanguageEntry(unit.Name) ?? "";
        SpriteResourceUtils.SetTroopPicture(unitSubtype, icon);
    }

    private void ShowInfoOnClick() => UIController.Show<UnitDetailsPanel>(window => window.Init(unitSubtype), PanelType.Popup);
}
