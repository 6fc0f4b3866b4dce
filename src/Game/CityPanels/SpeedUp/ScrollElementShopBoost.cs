namespace Solvane.Game.CityPanels;

/// <summary>A speed-up for work in the city.</summary>
public sealed class ScrollElementShopBoost : ShopItemRow
{
    private SpeedUpPanel panel = null!;
    private IBoost upgradeable = null!;

    public void Init(Item shown, SpeedUpPanel owner, IBoost boostable)
    {
        (panel, upgradeable) = (owner, boostable);
        Init(shown);
    }

    /// <summary>Of several the player may use as many as the work can take.</summary>
    protected override void OnUseButton()
    {
        if (Request.IsPending)
            return;
        if ((Owned < 2 || !AskHowMany(Item, upgradeable)) && Use(new UseBoostItemTask(Item.subtype, upgradeable, ActionLocation.Shop)))
            panel.UpdateProgress();
    }

    /// <summary>The row may show another item by the time the player has chosen.</summary>
    private static bool AskHowMany(Item item, IBoost work) => UIController.Show<MultipleUseItemPanel>(
        window => window.SetItem(item, quantity => new UseBoostItemTask(item, work, ActionLocation.Shop, quantity), work),
        PanelType.Popup, animate: false);
}
