using System.Globalization;

namespace Solvane.Game.Items;

/// <summary>How many chests are opened at once: a number to type, beside how many there are.</summary>
public sealed class BoxCount : Component
{
    [Wired] private InputField useValue = null!;
    [Wired] private Label maximumText = null!;

    private int maximum;

    /// <summary>At least 1.</summary>
    public int Value => (int)Math.Clamp(TypedAmount.Read(useValue.Text) ?? 1, 1, maximum);

    public void SetMaximum(int owned)
    {
        maximum = Math.Max(1, Math.Min(owned, SharedPlayerUtils.GetRandomRewardItemLimit()));
        maximumText.Text = "/ " + SharedCostUtils.LargeValueFormat(owned);
        ShowValue();
    }

    /// <summary>The next chests are counted anew.</summary>
    public int Take()
    {
        int count = Value;
        useValue.Text = "1";
        return count;
    }

    protected override void HandleCreated() => useValue.EndEdit.Add(_ => ShowValue());

    private void ShowValue() => useValue.Propose(Value.ToString(CultureInfo.CurrentCulture));
}
