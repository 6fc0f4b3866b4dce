/*
 * Offers the special classes for a dropship and upgrades it into the chosen one. Init sets the
 * Carrier and selects the first class; each selection sets Target, from which the base class works
 * out costs, requirements and buttons.
 */
namespace Solvane.Game.Marches;

/// <summary>The first upgrade of a dropship, which gives it its class.</summary>
public sealed class HangarBayChooseDropshipClassPanel : DropshipUpgradeWindow
{
    [Wired] private UIRect classesPanel = null!;
    [Wired] private ComponentPanelCarrierSpecialisationButton classTemplate = null!;
    [Wired] private Label currentName = null!;
    [Wired] private Label currentDescription = null!;

    private readonly RowList<ComponentPanelCarrierSpecialisationButton, Carrier> carrierTypes = new();

    public void Init(Carrier carrier)
    {
        Carrier = carrier;
        IEnumerable<Carrier> classes = CarrierClasses.Special.Select(type => CarrierClasses.Make(type, carrier.Level)).OfType<Carrier>();
        // The classes are made at the present level, but the rows are given the level after it,
        // which the upgrade leads to.
        carrierTypes.Fill(classesPanel, classTemplate, classes, (row, one) => row.Init(one, carrier.Level + 1, UpdateSelection));
        UpdateSelection(carrierTypes.Items[0]);
    }

    protected override void HandleUpgraded() => ActivityManager.Back();

    private void UpdateSelection(Carrier chosen)
    {
        // Target must be set before ShowTarget, which reads the next level from it.
        Target = chosen;
        foreach (ComponentPanelCarrierSpecialisationButton row in carrierTypes.Rows)
            row.SetActive(row.Carrier == chosen);
        currentName.Text = LanguageContext.GetServerLanguageEntry(chosen.Name) ?? "";
        currentDescription.Text = GameScene.GetDropshipDescription(chosen.GetCarrierType()) ?? "";
        ShowTarget();
    }
}
