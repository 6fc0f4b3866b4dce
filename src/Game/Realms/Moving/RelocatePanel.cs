using static Solvane.ClientCore.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>Moves the home to another region. Step by step the player hears what stays behind.</summary>
public sealed class RelocatePanel : WindowPanel, IWorldTargetPanel
{
    private const string RelocateItemTag = "city_relocate";

    [Wired] private Label panelPurposeLabel = null!;
    [Wired] private UIRect firstWarningPanel = null!;
    [Wired] private UIRect allianceRemovalWarning = null!;
    [Wired] private UIRect secondWarningPanel = null!;
    [Wired] private Label outpostWarning = null!;
    [Wired] private UIRect relocatePanel = null!;
    [Wired] private Label relocationInformation = null!;
    [Wired] private Label itemsAvailable = null!;
    [Wired] private Toggle checkbox = null!;
    [Wired] private Button relocationButton = null!;

    private long realmUid;
    private RealmVector coordinates = new(0, 0);

    /// <summary>What the move is worth that is under way.</summary>
    private static string? spentItem;

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    void IWorldTargetPanel.SetTarget(WorldTarget target) => Init(target.RealmUid, target.Position);

    public void Init(long realm, RealmVector tile) => (realmUid, coordinates) = (realm, tile);

    public static int GetRelocateItemsAvailable() =>
        Player.GetCurrentPlayer() is { } player ? Item.RelocateItems.Sum(item => player.Inventory.Quantity(item)) : 0;

    protected override void HandleEnabled()
    {
        panelPurposeLabel.Text = GetText("relocation_relocate_facility");
        ShowStep(firstWarningPanel);
        allianceRemovalWarning.Object.SetActive(Player.GetCurrentPlayer()?.Inventory.HasItem(RelocateItemTag) != true);
    }

    private void ShowStep(UIRect step)
    {
        foreach (UIRect one in new[] { firstWarningPanel, secondWarningPanel, relocatePanel })
            one.Object.SetActive(one == step);
    }

    private void OnFirstContinueClick()
    {
        int outposts = Player.GetCurrentPlayer()?.GetNumOutposts() ?? 0;
        if (outposts < 1)
        {
            OnSecondContinueClick();
            return;
        }

        outpostWarning.Text = GetText("relocation_outpost_warning", outposts, outposts);
        ShowStep(secondWarningPanel);
    }

    private void OnSecondContinueClick()
    {
        panelPurposeLabel.Text = GetText("relocation_confirm_relocation");
        ShowStep(relocatePanel);
        checkbox.IsOn = false;
        OnCheckboxChanged(false);
        relocationInformation.Text = TextUtils.Tile(coordinates.x, coordinates.y);
        RegionUtils.WhenKnown(realmUid, realm =>
        {
            if (!this.IsGone() && realm.UniqueId == realmUid)
                relocationInformation.Text = $"{GetText("region_colon")} {Label.Escape(realm.Name)} [{coordinates.x}, {coordinates.y}]";
        });
        itemsAvailable.Text = $"{GetText("relocation_item_available")} {GetRelocateItemsAvailable()}";
    }

    private void OnCheckboxChanged(bool isAgreed) => relocationButton.Interactable = isAgreed && GetRelocateItemsAvailable() > 0;

    private void OnRelocateClick()
    {
        if (CityRelocateTask.Create(coordinates.x, coordinates.y, realmUid, RealmMold.DefaultRealmMold) is not { } move)
        {
            Notices.Show(NotificationBoxStyle.Attention, "error_text", "relocate_item_missing");
            return;
        }

        move.OnCityRelocated.Add((_, item) => spentItem = item);
        if (this.Try(move))
            ActivityManager.Close(true);
    }

    /// <summary>The game begins. A home that is on its way to another region by then has left one that has closed, and is welcomed like others.</summary>
    public static void Expect(Player player)
    {
        spentItem = null;
        if (player.GetHome() is not { Teleporting: true, TeleportRealm: > 0 } home || home.TeleportRealm == player.GetRealmUid())
            return;
        spentItem = RelocateItemTag;
        // The player takes over its record on arrival.
        RealmCache.Get(home.TeleportRealm);
    }

    /// <summary>The city stands in its new region, which all that tells of regions has to hear.</summary>
    public static void Arrive()
    {
        if (spentItem is not { } item)
            return;
        spentItem = null;
        if (HudStateManager.Get() is { State: HudState.RegionView } views)
            views.ShowWorld(skipDelay: true);
        PlatformSpecificHUD? hud = UIController.GetUIController()?.mainHudPanel?.currentHUD;
        hud?.regionHUDPanel?.ShowRealmInfo();
        hud?.chatPanel?.HandleRealmRelocate(item);
        if (item == RelocateItemTag && Player.GetCurrentPlayer() is { } player)
            RegionUtils.WhenKnown(player.GetRealmUid(), _ => ReturningMovingPlayer.ShowPanel(ReturningMovingPlayer.PlacementType.Relocating));
    }
}
