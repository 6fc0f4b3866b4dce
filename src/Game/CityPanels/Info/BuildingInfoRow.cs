namespace Solvane.Game.CityPanels;

/// <summary>A value of a structure.</summary>
public sealed class BuildingInfoRow : Component
{
    [Wired] private Label nameText = null!;
    [Wired] private Label valueText = null!;

    public void Init(BuildingInfoLine line) => (nameText.Text, valueText.Text) = (line.Name, line.Value);
}
