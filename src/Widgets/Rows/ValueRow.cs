namespace Solvane.Widgets;

/// <summary>Something with its value, as a line of a list.</summary>
public sealed class ValueRow : Component
{
    [Wired] private Label statName = null!;
    [Wired] private Label statValue = null!;

    public void Init(string name, string value)
    {
        (statName.Text, statValue.Text) = (name, value);
        // What the player does not have yet steps back behind what counts.
        if (value.Trim('+', ' ') is "0" or "0%")
            statValue.Colour = TextUtils.inactiveColor;
    }
}
