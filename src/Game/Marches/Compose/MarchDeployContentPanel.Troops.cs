namespace Solvane.Game.Marches;

/// <content>The troops of the city. What the rows hold, the march has.</content>
public sealed partial class MarchDeployContentPanel
{
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollElementDeployUnit rowTemplate = null!;
    [Wired] private UIRect noUnitsNote = null!;
    [Wired] private BalancedSliderController sliderController = null!;

    private readonly RowList<ScrollElementDeployUnit, Unit> scrollElements = new() { Subject = unit => unit.subtype };

    public void OnFillClick() => sliderController.Fill();

    public void OnClearClick()
    {
        sliderController.Clear();
        heroPanel.SetCheckboxChecked(false);
        OnHeroToggle();
    }

    private void ListTroops()
    {
        sliderController.ClearActiveSliders();
        List<Unit> units = stagingMarch!.GetOrigin()?.GetDeployableUnits().FindAll(unit => unit.Quantity > 0) ?? [];
        units.Sort(UnitUtils.UnitSortByPowerAndTypeComparison);
        scrollElements.EmptyNote = noUnitsNote.Object;
        scrollElements.Fill(scrollView, rowTemplate, units, (row, unit) =>
        {
            row.Init(unit, stagingMarch);
            row.Changed.Add(OnValueChanged);
            sliderController.AddSlider(row);
        });
    }

    /// <summary>All who have room, the best first. To a field go only as many as can carry off what is there.</summary>
    private void ProposeTroops()
    {
        // The dropship and the hero carry something, too.
        long others = SharedMarchUtils.GetMarchLoadValue(stagingMarch!);
        sliderController.Fill();
        if (stagingMarch!.Intent != MarchIntent.Gather
            || stagingMarch.GetTarget<Location>()?.CurrencySet.GetCurrencies().FirstOrDefault() is not { } deposit)
            return;
        double share = (double)Math.Max(1, deposit.Quantity - others) / Math.Max(1,
            SharedMarchUtils.GetMarchLoadValue(stagingMarch) - others);
        if (share >= 1)
            return;
        foreach (ScrollElementDeployUnit row in scrollElements.Rows)
            row.SetAmount((long)Math.Ceiling(share * row.GetAmount()));
        sliderController.RebalanceSliders();
    }

    /// <summary>Shows the troops of the city as they are now, and of those chosen as many as there still are.</summary>
    private void KeepWhoIsLeft()
    {
        ListTroops();
        March.units.RemoveAll(unit => !scrollElements.Items.Any(one => one.subtype == unit.subtype));
        sliderController.KeepWithinRoom();
        Refresh();
    }

    private void OnValueChanged()
    {
        if (!IsComposing)
            return;
        bool isNew = false;
        foreach (ScrollElementDeployUnit row in scrollElements.Rows)
        {
            if (March.units.GetCount(row.GetUnit().subtype) == row.GetAmount())
                continue;
            March.AdjustUnit(row.GetUnit().subtype, row.GetAmount());
            isNew = true;
        }

        if (isNew)
            Refresh();
    }

    /// <summary>A larger march has become a smaller one: all kinds lose the same share.</summary>
    private void RecapToCapacities()
    {
        long capacity = stagingMarch!.GetMarchUnitCapacity();
        long total = sliderController.GetTotalAmount();
        if (total <= capacity)
            return;
        foreach (ScrollElementDeployUnit row in scrollElements.Rows)
            row.SetAmount((long)((float)capacity / total * row.GetAmount()));
    }
}
