/*
 * Lets the player scrap some defenses of one kind. Init sets the kind and the callback; ShowRoom
 * then keeps the refund, the wall's count and the picker's maximum up to date as troops and
 * bonuses change, and ShowButton follows the chosen amount. A discard that goes through takes the
 * units from the home city, closes the window and calls back.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>Scraps defenses of one kind, to make room on the wall.</summary>
public sealed class DiscardTrapsPanel : WindowPanel
{
    [Wired] private Label trapTypeName = null!;
    [Wired] private Label totalTrapCount = null!;
    [Wired] private Label refundText = null!;
    [Wired] private Image selectedTrapImage = null!;
    [Wired] private AmountPicker amountPicker = null!;
    [Wired] private Button discardButton = null!;

    private Unit? unit;
    private Action? onDiscarded;

    public DiscardTrapsPanel()
    {
        this.WhenTroopsChange(ShowRoom);
        this.WhenBonusesChange(ShowRoom);
    }

    /// <param name="unit">The kind.</param>
    /// <param name="discarded">Called when some of them are gone.</param>
    public void Init(Unit unit, Action discarded)
    {
        (this.unit, onDiscarded) = (unit, discarded);
        trapTypeName.Text = GetText("discard_units_title", GetServerLanguageEntry(unit.Name));
        SpriteResourceUtils.SetTroopSprite(unit.subtype, selectedTrapImage);
        // Sets the picker's maximum for the new kind before the amount is put to 0.
        ShowRoom();
        amountPicker.Set(0);
    }

    protected override void HandleCreated()
    {
        amountPicker.Changed.Add(ShowButton);
        // Called once by hand, as the picker has not reported a change yet.
        ShowButton();
    }

    /// <summary>What was chosen stays, as far as there are still so many.</summary>
    private void ShowRoom()
    {
        // Troops or bonuses can change before Init has named a kind.
        if (unit == null)
            return;
        double refund = Player.GetCurrentPlayer() is { } player ? DiscardUnitTask.GetRefundShare(player, unit) : 0;
        // The share becomes whole percent and the rest is cut off: 0.259 gives 25.
        refundText.Text = GetText("discard_units_refund", FormatUtils.DisplayPercentageUnsigned((int)(refund * 100)));
        City? home = Player.GetCurrentHome();
        // Counts defenses of all kinds, since they share the wall's room; the picker below is
        // limited to the chosen kind.
        long all = home?.units.Where(unit => unit.IsDefenseUnit()).Sum(unit => unit.Quantity) ?? 0;
        int room = home?.CalculateDefencesCapacity() ?? 0;
        totalTrapCount.Text = $"{TextUtils.DisplayShortenedValue(all)} / {TextUtils.DisplayShortenedValue(room)}";
        // The count is a long and is capped before the cast, which could otherwise turn a huge
        // number negative.
        amountPicker.SetMaximum((int)Math.Min(int.MaxValue, SharedUnitUtils.GetFacilityTroops(unit.subtype)));
    }

    private void ShowButton() => discardButton.Interactable = amountPicker.Value > 0;

    private void OnDiscardButtonClick()
    {
        // When the task is refused the window stays open and nothing is removed.
        if (unit == null || !this.Try(new DiscardUnitTask(unit.subtype, amountPicker.Value)))
            return;
        // Done before the callback, so that whoever opened the window already sees the freed room.
        Player.GetCurrentHome()?.RemoveUnits(unit.subtype, amountPicker.Value);
        ActivityManager.Back();
        onDiscarded?.Invoke();
    }
}
