namespace Solvane.Game.Marches;

/// <summary>A tab of the shelter: troops on one side of its doors, and how many of them go to the other side.</summary>
public abstract class ShelterPagePanel : Component
{
    [Wired] private protected Label capacityLabel = null!;
    [Wired] private protected Image bunkerIcon = null!;
    [Wired] private protected Image cityIcon = null!;
    [Wired] private BalancedSliderController sliderController = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private ScrollElementShelterUnit troopTemplate = null!;
    [Wired] private UIRect noTroopsContainer = null!;
    [Wired] private Button moveTroopsButton = null!;
    [Wired] private Button fillButton = null!;
    [Wired] private Button clearButton = null!;

    private readonly RowList<ScrollElementShelterUnit, Unit> scrollElements = new() { Subject = unit => unit.subtype };

    /// <summary>Troops are on their way to the other side. Until the server has agreed, the rows still count them here.</summary>
    private bool isMoving;

    protected ShelterPagePanel()
    {
        this.WhenTroopsChange(KeepChoice);
        this.WhenBonusesChange(KeepChoice);
    }

    /// <summary>How many may go to the other side.</summary>
    public abstract long Room { get; }

    protected static Structure? Shelter => Player.GetCurrentHome()?.GetStructures().FirstOrDefault(structure => structure.IsShelter());

    protected abstract bool IsRecall { get; }

    /// <summary>The troops that can be moved.</summary>
    protected abstract IEnumerable<Unit> Troops { get; }

    protected override void HandleEnabled() => KeepChoice();

    /// <summary>Under another window the choice stays.</summary>
    protected override void HandleDisabled()
    {
        if (!ActivityManager.HasActivity())
            scrollElements.Clear();
    }

    protected abstract BaseTask CreateTask(Structure shelter, List<Unit> units);

    /// <param name="selected">How many are to go.</param>
    protected abstract void UpdateCapacityLabel(long selected);

    private void ListTroops()
    {
        sliderController.ClearActiveSliders();
        scrollElements.EmptyNote = noTroopsContainer.Object;
        List<Unit> units = [.. Troops.Where(unit => unit.Quantity > 0)];
        units.Sort(SharedMarchUtils.UnitTierSortComparison);
        scrollElements.Fill(scrollView, troopTemplate, units, (row, unit) =>
        {
            row.Init(unit, this);
            row.Changed.Add(Refresh);
            sliderController.AddSlider(row);
        });
    }

    /// <summary>
    /// Troops come home, are trained or fall while the player chooses, and the shelter grows. Of those chosen
    /// as many stay as there still are.
    /// </summary>
    private void KeepChoice()
    {
        if (isMoving && scrollElements.Rows.Count > 0)
            return;
        ListTroops();
        sliderController.KeepWithinRoom();
        Refresh();
    }

    private void Refresh()
    {
        long selected = sliderController.GetTotalAmount();
        long present = scrollElements.Rows.Sum(row => row.GetUnit().Quantity);
        ButtonUtils.ChangeButtonType(selected >= 1 && !isMoving ? ButtonType.GreenActive : ButtonType.Disabled, moveTroopsButton);
        ButtonUtils.ChangeButtonType(selected < Math.Min(Room, present) ? ButtonType.PrimaryActive : ButtonType.Disabled, fillButton);
        ButtonUtils.ChangeButtonType(selected >= 1 ? ButtonType.SecondaryActive : ButtonType.Disabled, clearButton);
        UpdateCapacityLabel(selected);
    }

    private void OnFillClick() => sliderController.Fill();

    private void OnClearClick() => sliderController.Clear();

    private void MoveTroopsOnClick()
    {
        if (Shelter is not { } shelter)
            return;
        List<Unit> units = [.. scrollElements.Rows.Where(row => row.GetAmount() > 0)
            .Select(row => row.GetUnit().Copy(row.GetAmount())).OfType<Unit>()];
        long count = units.GetTotalCount();
        BaseTask task = CreateTask(shelter, units);
        task.RequestReceivedEvent.Add((_, _) =>
        {
            ShelterPanel.ShowToast(IsRecall, count);
            Settle(units);
        });
        task.RequestFailedEvent.Add((_, _) => Settle([]));
        if (!this.Try(task))
            return;
        isMoving = true;
        Refresh();
    }

    /// <summary>The answer may come while another tab is shown, or while the player chooses who goes next.</summary>
    /// <param name="moved">These have gone to the other side, and are not chosen any more.</param>
    private void Settle(List<Unit> moved)
    {
        isMoving = false;
        foreach (ScrollElementShelterUnit row in scrollElements.Rows)
        {
            if (moved.GetCount(row.GetUnit().subtype) == row.GetAmount())
                row.SetAmount(0);
        }

        if (IsActiveAndEnabled)
            KeepChoice();
    }
}
