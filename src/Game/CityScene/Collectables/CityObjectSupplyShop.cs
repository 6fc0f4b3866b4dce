/*
 * Answers a tap as the base does, then sounds the window only if Open succeeds.
 */
namespace Solvane.Game.CityScene;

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
