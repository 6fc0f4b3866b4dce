using System.Globalization;

namespace Solvane.Game.CityScene;

/// <summary>The number of a free plot, while the player chooses one.</summary>
public sealed class PlotNumber : Component
{
    [Wired] private Label number = null!;

    public void Init(SlotInstance slot)
    {
        number.Text = slot.SlotPosition.ToString(CultureInfo.CurrentCulture);
        Transform.Position = WorldUIController.GetAnchor(slot);
        Object.SetActive(true);
    }
}
