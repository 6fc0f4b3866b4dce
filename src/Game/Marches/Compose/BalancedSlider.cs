using System.Globalization;

namespace Solvane.Game.Marches;

/// <summary>
/// How much of one thing goes along, by a slider or a typed number. All rows of a group share what there is room for:
/// <see cref="BalancedSliderController"/>.
/// </summary>
public abstract class BalancedSlider : Component
{
    private const float Tolerance = 0.000001f;

    [Wired] private Slider slider = null!;
    [Wired] private InputField amountField = null!;

    /// <summary>Stands over the field, until the player writes there.</summary>
    [Wired] private Label displayText = null!;

    private long amount;

    /// <summary>The player has changed the amount; the others may have to give way.</summary>
    public Signal<BalancedSlider> BalanceEvent { get; } = new();

    /// <summary>The amount has changed, whoever did it.</summary>
    public Signal Changed { get; } = new();

    /// <summary>What the whole slider stands for.</summary>
    public long VirtualMaxValue { get; private set; }

    /// <summary>What the group shares, as this row sees it.</summary>
    public abstract long GetMaximumCapacity();

    /// <summary>The most that this row alone may hold.</summary>
    public abstract long GetCurrentCapacity();

    public long GetAmount() => amount;

    /// <summary>What a place of the slider stands for.</summary>
    public long GetAmount(float value)
    {
        if (value <= 0 || VirtualMaxValue <= 0)
            return 0;
        if (value >= 1 - Tolerance)
            return VirtualMaxValue;
        return DraggedAmount.Round((long)(VirtualMaxValue * value), VirtualMaxValue);
    }

    /// <summary>Counts exactly: only what is dragged is rounded, or typed numbers and full rows would drift while others move.</summary>
    public void SetAmount(long newAmount)
    {
        amount = Math.Clamp(newAmount, 0, Math.Max(0, VirtualMaxValue));
        slider.SetSilently(VirtualMaxValue < 1 ? 0 : (float)((double)amount / VirtualMaxValue));
        Tell();
    }

    /// <summary>Keeps the amount as far as the new maximum allows it.</summary>
    public void SetVirtualMaxValue(long maximum)
    {
        VirtualMaxValue = maximum;
        slider.Interactable = amountField.Interactable = maximum > 0;
        SetAmount(amount);
    }

    /// <summary>Tells the group that the player has changed this row.</summary>
    public virtual void OnSliderModified() => BalanceEvent.Raise(this);

    protected override void HandleCreated()
    {
        slider.Changed.Add(OnDragged);
        amountField.EndEdit.Add(_ => OnTyped(amountField.Text));
        amountField.Selected.Add(() => ShowField(true));
        amountField.Deselected.Add(() => ShowField(false));
        ShowField(false);
    }

    /// <summary>The amount or its maximum has changed.</summary>
    protected virtual void OnUpdate()
    {
        displayText.Text = TextUtils.DisplayShortenedValue(amount);
        amountField.Propose(amount.ToString(CultureInfo.InvariantCulture));
    }

    private void OnDragged(float value)
    {
        amount = GetAmount(value);
        Tell();
        OnSliderModified();
    }

    /// <summary>What is no number counts as none.</summary>
    private void OnTyped(string text)
    {
        SetAmount(TypedAmount.Read(text) ?? 0);
        OnSliderModified();
    }

    private void ShowField(bool isEdited)
    {
        amountField.TextLabel.Object.SetActive(isEdited);
        displayText.Object.SetActive(!isEdited);
    }

    private void Tell()
    {
        OnUpdate();
        Changed.Raise();
    }
}
