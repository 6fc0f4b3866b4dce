namespace Solvane.Game.CityScene;

/// <summary>The vehicle that founds outposts.</summary>
public sealed class CityObjectMOV : CityObject
{
    public override void OnSelect()
    {
        base.OnSelect();
        if (UIController.Window<MOVAvailablePanel>() is not { } window)
            return;
        ActivityManager.Show(window, true);
        SoundManager.instance?.PlayWindowOpenSFX();
    }
}
