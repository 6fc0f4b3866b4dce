using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Scraps defenses of one kind, to make room on the wall.</summary>
public sealed class DiscardTrapsPanel : WindowPanel
{
    [Wired] private Label trapTypeName = null!;
    [Wired] private Label totalTrapCount = null!;
    [Wired] private Image selectedTrapImage = null!;
    [Wired] private AmountPicker amountPicker = null!;
    [Wired] private Button discardButton = null!;

    private Unit? unit;
    private Action? onDiscarded;

    /// <param name="unit">The kind.</param>
    /// <param name="discarded">Called when some of them are gone.</param>
    public void Init(Unit unit, Action discarded)
    {
        (this.unit, onDiscarded) = (unit, discarded);
        trapTypeName.Text = GetText("discard_units_title", GetServerLanguageEntry(unit.Name));
        SpriteResourceUtils.SetTroopSprite(unit.subtype, selectedTrapImage);
        City? home = Player.GetCurrentHome();
        long all = home?.units.Where(one => one.IsDefenseUnit()).Sum(one => one.Quantity) ?? 0;
        int room = home?.GetHighestLevelStructureByBuildingType(StructureType.Wall)?.CalculateDefencesCapacity() ?? 0;
        totalTrapCount.Text = $"{TextUtils.DisplayShortenedValue(all)} / {TextUtils.DisplayShortenedValue(room)}";
        amountPicker.SetMaximum((int)Math.Min(int.MaxValue, SharedUnitUtils.GetFacilityTroops(unit.subtype)));
        amountPicker.Set(0);
    }

    protected override void HandleCreated()
    {
        amountPicker.Changed.Add(ShowButton);
        ShowButton();
    }

    private void ShowButton() => discardButton.Interactable = amountPicker.Value > 0;

    private void OnDiscardButtonClick()
    {
        if (unit == null || !this.Try(new DiscardUnitTask(unit.subtype, amountPicker.Value)))
            return;
        Player.GetCurrentHome()?.RemoveUnits(unit.subtype, amountPicker.Value);
        ActivityManager.Back();
        onDiscarded?.Invoke();
    }
}
