/*
 * Answers a tap as the base does, then plays the window sound only if the panel shows.
 */
namespace Solvane.Game.CityScene;

/// <summary>The vehicle that founds outposts.</summary>
public sealed class CityObjectMOV : CityObject
{
    public override void OnSelect()
    {
        base.OnSelect();
        if (UIController.Show<MOVAvailablePanel>())
            SoundManager.instance?.PlayWindowOpenSFX();
    }
}
