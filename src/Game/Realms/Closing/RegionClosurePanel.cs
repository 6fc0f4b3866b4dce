using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>Warns that the player's region is about to close, and says where everyone goes.</summary>
public sealed class RegionClosurePanel : WindowPanel
{
    [Wired] private Label info = null!;
    [Wired] private Label regionClosingTimer = null!;
    [Wired] private VisitRegionButton viewNewRegionButton = null!;

    private Realm? currentRealm;

    public override bool BlockInput => true;

    /// <summary>Warns as soon as the screen is free, if there is something to warn of.</summary>
    public static void CheckRealmClosure()
    {
        if (Player.GetCurrentPlayer() is not { } player || !player.realmUID.HasUniqueId())
            return;
        RegionUtils.WhenKnown(player.GetRealmUid(), realm =>
        {
            if (!realm.Shutdown)
            {
                // The home may have moved since another device has told of the reward.
                BlackoutEventRewardPanel.CheckBlackoutEventReward(realm.UniqueId);
                return;
            }

            Warn(realm);
            if (realm.relocateAllowed.At(0) is { } target)
                BlackoutEventRewardPanel.CheckBlackoutEventReward(target.Realm);
            else
                LogUtils.LogError("No relocateAllowed realms available!");
        }, asks: false);
    }

    /// <summary>Whose home is on its way already needs no warning.</summary>
    public static void Warn(Realm realm)
    {
        if (Player.GetCurrentPlayer()?.GetHome()?.Teleporting != true)
            UIController.ShowWhenFree<RegionClosurePanel>(window => window.Init(realm), _ => realm.Shutdown, type: PanelType.Popup);
    }

    /// <summary>In the time of this device, as people of that language write it.</summary>
    public static string DateDisplay(long seconds, string? language) =>
        TimeUtils.ToLocal(seconds).ToString("f", TimeUtils.FindCulture(language));

    public void Init(Realm realm)
    {
        currentRealm = realm;
        regionClosingTimer.Text = realm.ShutdownTime > TimerManager.GetServerTimeSeconds()
            ? GetText("region_transfer_by", TextUtils.ColorTag(
                TextUtils.AddBoldTags(DateDisplay(realm.ShutdownTime, Player.GetCurrentPlayer()?.Language)), TextUtils.highlightedHex))
            : GetText("region_closing_soon");
        RelocateRealm? target = realm.relocateAllowed.At(0);
        info.Object.SetActive(target != null);
        info.Text = GetText("region_moving_info", Label.Escape(target?.Name ?? ""));
        viewNewRegionButton.Init(target?.Realm);
    }

    private void OnMoreInfoClick() => RegionTransferInfoPanel.Open(currentRealm);
}
