namespace Solvane.Game.CityScene;

/// <summary>Something in the city that answers a tap without being selected.</summary>
public abstract class CityObject : Component
{
    private BounceController? bounce;

    public virtual void OnSelect()
    {
        (bounce ??= new BounceController(this)).Poke();
        SoundManager.instance?.PlaySelectPressSFX();
    }
}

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

/// <summary>The shop whose goods change.</summary>
public sealed class CityObjectSupplyShop : CityObject
{
    public override void OnSelect()
    {
        base.OnSelect();
        if (SupplyShopPanel.Open())
            SoundManager.instance?.PlayWindowOpenSFX();
    }
}
