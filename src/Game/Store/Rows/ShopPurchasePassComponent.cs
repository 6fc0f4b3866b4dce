namespace Solvane.Game.Store;

/// <summary>The pass of a season, whose prizes can be looked through before it is bought.</summary>
public sealed class ShopPurchasePassComponent : ShopPurchaseBaseComponent
{
    private void ViewPrizes() => SeasonPrizes.Open();
}
