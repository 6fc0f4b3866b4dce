using System.Globalization;

namespace Solvane.Widgets;

/// <summary>
/// How many the player wants: a slider, a number to type, and buttons for one less, one more and all.
/// <code>picker.SetMaximum(owned);</code>
/// </summary>
public sealed class AmountPicker : Component
{
    [Wired] private Slider slider = null!;
    [Wired] private InputField inputField = null!;
    [Wired] private Label maximumAmountText = null!;
    [Wired] private Button minusButton = null!;
    [Wired] private Button plusButton = null!;
    [Wired] private Button maxButton = null!;

    /// <summary>One who picks from several kinds may want none of some.</summary>
    [Wired] private bool allowNone;

    /// <summary>Large amounts are dragged in tens. One that is typed counts as it is.</summary>
    [Wired] private bool inTens;

    /// <summary>The player has chosen another amount.</summary>
    public Signal Changed { get; } = new();

    /// <summary>At least 1, unless the maximum is 0 or none may be chosen.</summary>
    public int Value { get; private set; }

    public int Maximum { get; private set; }

    private int Minimum => allowNone ? 0 : Math.Min(1, Maximum);

    /// <summary>Keeps the chosen amount as far as the new maximum allows it.</summary>
    public void SetMaximum(int maximum)
    {
        Maximum = Math.Max(0, maximum);
        (slider.Min, slider.Max) = (Minimum, Maximum);
        slider.Interactable = inputField.Interactable = Maximum > Minimum;
        maximumAmountText.Text = "/ " + SharedCostUtils.LargeValueFormat(Maximum);
        Set(Value);
    }

    public void Set(int value)
    {
        Choose(value);
        inputField.Propose(Value.ToString(CultureInfo.CurrentCulture));
    }

    protected override void HandleCreated()
    {
        slider.Changed.Add(value =>
        {
            int dragged = (int)MathF.Round(value, MidpointRounding.AwayFromZero);
            Set(inTens ? (int)DraggedAmount.Round(dragged, Maximum) : dragged);
        });
        // Each letter counts at once, so that nobody pays for a number that they have not seen the price of.
        inputField.Changed.Add(text => Choose(Read(text)));
        inputField.EndEdit.Add(_ => Set(Value));
    }

    /// <summary>What is no number counts as the least.</summary>
    private int Read(string text) => (int)Math.Clamp(TypedAmount.Read(text) ?? Minimum, Minimum, Maximum);

    private void Choose(int value)
    {
        Value = Math.Clamp(value, Minimum, Maximum);
        slider.SetSilently(Value);
        minusButton.Interactable = Value > Minimum;
        plusButton.Interactable = maxButton.Interactable = Value < Maximum;
        Changed.Raise();
    }

    private void OnMinusClick() => Set(Value - 1);

    private void OnPlusClick() => Set(Value + 1);

    private void OnMaxClick() => Set(Maximum);
}
