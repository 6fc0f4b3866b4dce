/*
 * Fills in the picture and level that map locations have in common; subclasses such as
 * ActivityCanvas call this SetLocation and then add their own parts.
 */
using System.Globalization;

namespace Solvane.Game.WorldMap;

/// <summary>A location by its picture and level.</summary>
public class LocationBaseCanvas : AbstractLocationCanvas
{
    [Wired] private SpriteRenderer picture = null!;
    [Wired] private Label levelText = null!;

    public override void SetLocation(Location shown)
    {
        base.SetLocation(shown);
        picture.Sprite = ResourceManager.GetTileInfoPanelResources().GetPicture(shown);
        levelText.Text = shown.Level.ToString(CultureInfo.InvariantCulture);
    }
}
