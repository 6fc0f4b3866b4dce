namespace Solvane.Game.CityPanels;

/// <summary>A speed-up for work in the city.</summary>
[LanguageKeys]
public sealed class ScrollElementShopBoost : ShopItemRow
{
    private const string WarningTitle = "warning_text";
    private const string WasteMessage = "speed_up_waste_message";

    private SpeedUpPanel panel = null!;
    private IBoost upgradeable = null!;

    public void Init(Item shown, SpeedUpPanel owner, IBoost boostable)
    {
        (panel, upgradeable) = (owner, boostable);
        Init(shown);
    }

    /// <summary>
    /// Of several the player may use as many as the work can take. Where one is too much already, there is no number to choose.
    /// </summary>
    protected override void OnUseButton()
    {
        if (Request.IsPending)
            return;
        long left = upgradeable.GetTimer()?.GetTimeRemaining() ?? 0;
        if (IsWasted(SharedItemUtils.GetSecondsFromSubtype(Item.subtype), left))
            Notices.Ask(WarningTitle, WasteMessage, UseOne,
                    LanguageContext.GetServerLanguageEntry(Item.Name), TimeUtils.GetTimeDurationText(left))
                .Until(() => upgradeable.GetTimer()?.IsCompleted() != false);
        else if (Owned < 2 || !AskHowMany(Item, upgradeable))
            UseOne();
    }

    /// <summary>Most of a precious speed-up would be lost, and one click is soon made.</summary>
    private static bool IsWasted(long seconds, long left) =>
        seconds > 2 * left && seconds - left >= CommonTimeUtils.SecondsPerHour;

    private void UseOne()
    {
        if (Use(new UseBoostItemTask(Item.subtype, upgradeable, ActionLocation.Shop)))
            panel.UpdateProgress();
    }

    /// <summary>The row may show another item by the time the player has chosen.</summary>
    private static bool AskHowMany(Item item, IBoost work) => UIController.Show<MultipleUseItemPanel>(
        window => window.SetItem(item, quantity => new UseBoostItemTask(item, work, ActionLocation.Shop, quantity), work),
        PanelType.Popup, animate: false);
}
