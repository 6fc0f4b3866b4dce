namespace Solvane.Game.Marches;

/// <summary>Keeps the rows of a group within what there is room for: what one takes, the others can no longer have.</summary>
public sealed class BalancedSliderController : Component
{
    /// <summary>Rows that stand in the template; others are added by code.</summary>
    [Wired] private readonly List<BalancedSlider> sliders = [];

    public IReadOnlyList<BalancedSlider> GetSliders() => sliders;

    public void AddSlider(BalancedSlider slider)
    {
        sliders.Add(slider);
        slider.BalanceEvent.Add(RebalanceSliders);
    }

    /// <summary>Forgets the rows.</summary>
    public void ClearActiveSliders() => sliders.Clear();

    /// <summary>Sets all to nothing, and each to the most that it could have.</summary>
    public void Clear()
    {
        foreach (BalancedSlider slider in sliders)
        {
            slider.SetAmount(0);
            SetLimit(slider, slider.GetMaximumCapacity());
        }
    }

    /// <summary>What is free goes to the rows from the top.</summary>
    public void Fill()
    {
        if (sliders.Count == 0)
            return;
        long free = sliders[0].GetMaximumCapacity() - GetTotalAmount();
        foreach (BalancedSlider slider in sliders)
        {
            long held = slider.GetAmount();
            long wanted = free <= 0 ? held : Math.Max(held, Math.Min(slider.GetCurrentCapacity(), free + held));
            slider.SetVirtualMaxValue(wanted);
            slider.SetAmount(wanted);
            free -= wanted - held;
        }

        RebalanceSliders();
    }

    /// <summary>There is more or less room than before.</summary>
    public void UpdateMaxValue()
    {
        foreach (BalancedSlider slider in sliders)
            SetLimit(slider, slider.GetMaximumCapacity());
    }

    /// <summary>There may be less room than when the amounts were chosen. The first rows keep theirs.</summary>
    public void KeepWithinRoom()
    {
        long room = sliders.Count > 0 ? sliders[0].GetMaximumCapacity() : 0;
        foreach (BalancedSlider slider in sliders)
        {
            SetLimit(slider, room);
            room -= slider.GetAmount();
        }

        RebalanceSliders();
    }

    public long GetTotalAmount() => sliders.Sum(slider => slider.GetAmount());

    /// <summary>Each row may have what it holds and what is free.</summary>
    public void RebalanceSliders()
    {
        if (sliders.Count == 0)
            return;
        long free = sliders[0].GetMaximumCapacity() - GetTotalAmount();
        foreach (BalancedSlider slider in sliders)
            SetLimit(slider, free + slider.GetAmount());
    }

    protected override void HandleCreated()
    {
        foreach (BalancedSlider slider in sliders)
            slider.BalanceEvent.Add(RebalanceSliders);
    }

    private static void SetLimit(BalancedSlider slider, long room) =>
        slider.SetVirtualMaxValue(Math.Max(0, Math.Min(room, slider.GetCurrentCapacity())));

    private void RebalanceSliders(BalancedSlider changed)
    {
        long free = changed.GetMaximumCapacity() - GetTotalAmount();
        foreach (BalancedSlider slider in sliders)
        {
            if (slider != changed)
                SetLimit(slider, free + slider.GetAmount());
        }
    }
}
