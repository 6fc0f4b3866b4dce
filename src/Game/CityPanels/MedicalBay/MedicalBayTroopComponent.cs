namespace Solvane.Game.CityPanels;

/// <summary>Wounded troops of one kind, and how many of them the player wants to heal.</summary>
public sealed class MedicalBayTroopComponent : Component
{
    [Wired] private Label unitNameLabel = null!;
    [Wired] private Image troopIcon = null!;
    [Wired] private AmountPicker amountPicker = null!;

    private Unit unit = null!;

    /// <summary>The chosen ones.</summary>
    public Unit? Chosen => unit.Copy(amountPicker.Value);

    public void Init(Unit wounded, Action changed)
    {
        unit = wounded;
        unitNameLabel.Text = LanguageContext.GetServerLanguageEntry(wounded.Name) ?? "";
        SpriteResourceUtils.SetTroopPicture(wounded.subtype, troopIcon);
        amountPicker.SetMaximum((int)Math.Min(int.MaxValue, wounded.Quantity));
        amountPicker.Changed.Add(changed);
    }

    public void Choose(long quantity) => amountPicker.Set((int)Math.Min(quantity, amountPicker.Maximum));
}
