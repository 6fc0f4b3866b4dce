using System.Globalization;

namespace Solvane.Game.CityScene;

/// <summary>The number of a free plot, while the player chooses one.</summary>
public sealed class PlotNumber : Component, ICityOverlay
{
    [Wired] private Label number = null!;

    public OverlayRank Rank => OverlayRank.Pin;

    public Vector2 Extent => UIRect!.Rect.Size;

    public void Init(SlotInstance slot)
    {
        number.Text = slot.SlotPosition.ToString(CultureInfo.CurrentCulture);
        Object.SetActive(true);
    }
}
