namespace Solvane.Game.Heroes;

/// <summary>Something that the hero can do, and how well.</summary>
public sealed class ComponentPanelHeroStat : Component
{
    [Wired] private Label statName = null!;
    [Wired] private Label statValue = null!;

    /// <param name="name">What it is.</param>
    /// <param name="value">How much.</param>
    /// <param name="isGreyed">For a hero who cannot use it now.</param>
    public void Init(string name, string value, bool isGreyed)
    {
        (statName.Text, statValue.Text) = (name, value);
        statName.Colour = isGreyed ? TextUtils.inactiveColor : TextUtils.mainColor;
        statValue.Colour = isGreyed ? TextUtils.inactiveColor : TextUtils.highlightedColor;
        statValue.Bold = !isGreyed;
    }
}
