/*
 * Serves two occasions with one window, told apart by PlacementType, which picks the header, the
 * lore text and the gift pack. ShowPanel waits for a free screen and then calls Init, which fills
 * the labels and both reward rows. Collecting hands the pack to WelcomeGift and then goes back,
 * since the player can't close the window by hand.
 */
namespace Solvane.Game.Realms;

/// <summary>Welcomes a player whose home has come to a region, with a gift. It leaves when the gift is taken.</summary>
public sealed class ReturningMovingPlayer : WindowPanel
{
    [Wired] private Label headerText = null!;
    [Wired] private Label descriptionText = null!;
    [Wired] private RewardItemPanel currencyReward = null!;
    [Wired] private RewardItemPanel bundleReward = null!;
    [Wired] private Label collectText = null!;

    private PlacementType thisPlacement;

    public enum PlacementType
    {
        Returning = 0,
        Relocating = 1,
    }

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    /// <summary>The server has booked the gift already, so nobody may go without it.</summary>
    public override bool PreventManualClose => true;

    private string Pack => thisPlacement == PlacementType.Relocating ? WelcomeGift.AfterMove : WelcomeGift.AfterReturn;

    /// <summary>Shows it as soon as no other window is open.</summary>
    public static void ShowPanel(PlacementType placement) =>
        UIController.ShowWhenFree<ReturningMovingPlayer>(window => window.Init(placement));

    public void Init(PlacementType placement)
    {
        // Has to come before the rows are filled, as Pack depends on it. Otherwise a first move
        // would show the pack for Returning, the default value 0. The collect click reads Pack
        // again, so it gives the pack shown here.
        thisPlacement = placement;
        bool isMove = placement == PlacementType.Relocating;
        headerText.Text = isMove
            ? LanguageContext.GetText("welcome_to_region_text", GetRealmName())
            : LanguageContext.GetText("return_to_battle_text");
        descriptionText.Text = isMove
            ? LanguageContext.GetText("player_move_lore_text")
            : LanguageContext.GetText("returning_player_lore_text");
        collectText.Text = LanguageContext.GetText("collect_text");
        string currency = SharedCurrencyDefines.PremiumCurrencySubtype;
        currencyReward.Init(
            EnumUtils.GetCurrencySpriteName(currency) ?? SpriteUtils.Placeholder,
            TextUtils.Amount(SharedCostUtils.LargeValueFormat(WelcomeGift.PremiumQuantity),
                LanguageContextHelper.GetCurrencyNameFromMold(currency)));
        bundleReward.Init(
            SpriteUtils.GetItemSpriteName(Pack),
            $"1 x {LanguageContextHelper.GetItemNameFromMold(Pack)}",
            () => ItemDetailsPanel.Open(window => window.HandleContents(Item.Create(Pack, 1)!)));
    }

    /// <summary>
    /// Reads the cache without waiting, and a region that isn't there gives an empty name.
    /// HomeMove.Arrive therefore opens the window from RegionUtils.WhenKnown.
    /// </summary>
    private static string GetRealmName() => Player.GetCurrentPlayer() is { } player
        && RealmCache.Get(player.GetRealmUid())?.Realm is { } realm
            ? Label.Escape(realm.Name)
            : "";

    private void OnCollectClick()
    {
        if (Player.GetCurrentPlayer() is { } player)
            WelcomeGift.Give(player, Pack);
        ActivityManager.Back();
    }
}
