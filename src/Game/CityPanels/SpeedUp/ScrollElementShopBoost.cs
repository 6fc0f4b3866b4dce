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
        if (Owned > 1 && UIController.Window<MultipleUseItemPanel>() is { } window)
        {
            // The row may show another item by the time the player has chosen how many.
            (Item chosen, IBoost boosted) = (Item, upgradeable);
            window.SetItem(chosen, quantity => new UseBoostItemTask(chosen, boosted, ActionLocation.Shop, quantity), boosted);
            ActivityManager.Show(window, PanelType.Popup, false);
        }
        else if (Use(new UseBoostItemTask(Item.subtype, upgradeable, ActionLocation.Shop)))
        {
            panel.UpdateProgress();
        }
    }
}
