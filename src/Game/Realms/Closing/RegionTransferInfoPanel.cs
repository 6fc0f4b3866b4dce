/*
 * Fills a window about one closing region: when it shuts down, a button to the first region in
 * relocateAllowed, and a row for each item inside the pack that WelcomeGift.AfterMove names.
 * Callers use Open, which ignores a null realm, so Init can read the realm without checks.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>When a region closes, where its players can go, and what they get for the move.</summary>
public sealed class RegionTransferInfoPanel : WindowPanel
{
    [Wired] private Label timerValue = null!;
    [Wired] private RewardItemPanel rewardTemplate = null!;
    [Wired] private UIRect rewardsContainer = null!;
    [Wired] private VisitRegionButton visitNewRegionButton = null!;

    private readonly RowList<RewardItemPanel, Item> rewards = new();

    public override bool BlockInput => true;

    public static void Open(Realm? realm)
    {
        if (realm == null)
            return;
        UIController.Show<RegionTransferInfoPanel>(window => window.Init(realm), animate: false);
    }

    public void Init(Realm realm)
    {
        timerValue.Text = realm.ShutdownTime > 0
            ? $"{GetText("region_shutdown_date")} {RegionClosurePanel.DateDisplay(realm.ShutdownTime, Player.GetCurrentPlayer()?.Language)}"
            : GetText("region_closing_soon");
        // With an empty relocateAllowed this passes null, which VisitRegionButton.Init turns into
        // target 0, and the button hides itself.
        visitNewRegionButton.Init(realm.relocateAllowed.At(0)?.Realm);
        rewards.Fill(rewardsContainer, rewardTemplate, Item.CreateItem(WelcomeGift.AfterMove)?.contains ?? [], (row, item) => row.Init(
            SpriteUtils.GetItemSpriteName(item.subtype),
            $"{item.Quantity} x {LanguageContextHelper.GetItemNameFromMold(item.subtype)}",
            () => ItemDetailsPanel.Open(window => window.HandleContents(item))));
    }
}
