/*
 * Puts one BuildingInfoLine into its labels and shows the part for the next level only when the
 * line has a Next.
 */
namespace Solvane.Game.CityPanels;

/// <summary>A value of a structure.</summary>
public sealed class BuildingInfoRow : Component
{
    [Wired] private Label nameText = null!;
    [Wired] private Label valueText = null!;
    [Wired] private UIRect next = null!;
    [Wired] private Label nextText = null!;

    public void Init(BuildingInfoLine line)
    {
        (nameText.Text, valueText.Text, nextText.Text) = (line.Name, line.Value, line.Next ?? "");
        next.Object.SetActive(line.Next != null);
    }
}
