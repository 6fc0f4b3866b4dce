/*
 * Writes the name and value of one VipGain, already worded there, into its two labels.
 */
namespace Solvane.Game.CityPanels;

/// <summary>Something that a VIP level brings.</summary>
public sealed class ScrollElementVip : Component
{
    [Wired] private Label statName = null!;
    [Wired] private Label statValue = null!;

    public void Init(VipGain gain) => (statName.Text, statValue.Text) = (gain.Name, gain.Value);
}
