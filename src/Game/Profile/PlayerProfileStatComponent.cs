/*
 * Shows one ProfileStat as a row: Init copies its name, value and sprite, and hides the picture's
 * object without a sprite.
 */
namespace Solvane.Game.Profile;

public sealed class PlayerProfileStatComponent : Component
{
    [Wired] private Image statImage = null!;
    [Wired] private Label statName = null!;
    [Wired] private Label statValue = null!;

    public void Init(ProfileStat stat)
    {
        (statName.Text, statValue.Text, statImage.Sprite) = (stat.Name, stat.Value, stat.Sprite);
        statImage.Object.SetActive(stat.Sprite != null);
    }
}
