/*
 * Leads the player through up to three steps in one window: the losses, the outposts left behind,
 * and the final agreement. Init stores the target region and tile that all steps share but redraws
 * nothing, so the target has to be set before HandleEnabled lists the losses. The first step can
 * be refused for the last member of an alliance with landmarks, and the second is skipped without
 * outposts. The final click builds a CityRelocateTask and lets HomeMove know which item it has
 * spent.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>Moves the home to another region. Step by step the player hears what stays behind.</summary>
public sealed class RelocatePanel : WindowPanel, IWorldTargetPanel
{
    internal const string RelocateItem = "city_relocate";

    [Wired] private Label panelPurposeLabel = null!;
    [Wired] private UIRect firstWarningPanel = null!;
    [Wired] private Label losses = null!;
    [Wired] private UIRect secondWarningPanel = null!;
    [Wired] private Label outpostWarning = null!;
    [Wired] private UIRect relocatePanel = null!;
    [Wired] private Label relocationInformation = null!;
    [Wired] private Label itemsAvailable = null!;
    [Wired] private Toggle checkbox = null!;
    [Wired] private Button relocationButton = null!;

    private long realmUid;
    private RealmVector coordinates = new(0, 0);

    /// <summary>
    /// Each source that can change the listed losses redraws them while the window is open. Items
    /// are followed twice, because they also decide the ticket count and whether the last button
    /// works.
    /// </summary>
    public RelocatePanel()
    {
        this.CloseWhenHomeFalls();
        this.WhenMembershipChanges(ShowLosses);
        this.Follow(hub => hub.TitleEvent, ShowLosses);
        this.Follow(hub => hub.MarchEvent, ShowLosses);
        this.WhenItemsChange(ShowLosses);
        this.WhenItemsChange(ShowTickets);
    }

    public override bool BlockInput => true;

    public override bool DarkBlur => true;

    void IWorldTargetPanel.SetTarget(WorldTarget target) => Init(target.RealmUid, target.Position);

    public void Init(long realm, RealmVector tile) => (realmUid, coordinates) = (realm, tile);

    /// <summary>
    /// Adds up each kind in Item.RelocateItems, whatever the target region: 2 of one kind and 1 of
    /// another give 3. Whether one of them serves for this move is settled by CityRelocateTask.
    /// </summary>
    public static int GetRelocateItemsAvailable() =>
        Player.GetCurrentPlayer() is { } player ? Item.RelocateItems.Sum(item => player.Inventory.Quantity(item)) : 0;

    protected override void HandleEnabled()
    {
        panelPurposeLabel.Text = GetText("relocation_relocate_facility");
        ShowStep(firstWarningPanel);
        ShowLosses();
    }

    private void ShowLosses() =>
        losses.Text = Player.GetCurrentPlayer() is { } player ? string.Join(" ", ListLosses(player, realmUid)) : "";

    private static bool LeavesAlliance(Player player, long realmUid) =>
        player.HasAlliance() && !SharedAllianceUtils.MayStayIn(player.NetworkAlliance, player, realmUid);

    /// <summary>
    /// Yields the warnings in reading order, and ShowLosses joins them with spaces. It takes the
    /// region as a parameter because it is static.
    /// </summary>
    private static IEnumerable<string> ListLosses(Player player, long realmUid)
    {
        // A region looks alike without anybody in it, and most newcomers can't pay for the way back.
        if (RealmController.Get()?.GetRealmCache(realmUid, autoRequestRealm: false)?.Realm is { TopPlayerMold: null })
            yield return GetText("relocation_lonely_warning");
        if (LeavesAlliance(player, realmUid))
        {
            yield return GetText("relocation_alliance_warning");
            if (SharedAllianceUtils.IsLeader(player))
                yield return GetText("relocation_lead_warning");
            if (AlliancePanel.ClaimableCaches > 0)
                yield return GetText("relocation_caches_warning");
        }

        if (player.Title != null)
            yield return GetText("relocation_title_warning");
        foreach (string loss in MoveQuestion.ListLosses(leavesRegion: true))
            yield return loss;
        int transfers = player.Inventory.Quantity(RelocateItem);
        string? item = CityRelocateTask.GetItemSubtype(player, player.GetRealmUid(), realmUid);
        // Whoever cannot go should read so before the last step.
        if (item == null && transfers == 0)
            yield return GetText("relocate_item_missing");
        // Here the subtype decides: any other than RelocateItem goes on to the newcomer warnings.
        // With such a subtype and 3 transfers in the inventory, both lines follow, the second with
        // the number 3.
        if (item is null or RelocateItem)
            yield break;
        yield return GetText("relocation_newcomer_warning");
        // There are regions to which the player can only go as a newcomer, whatever else they have, and newcomers may keep none of it.
        if (transfers > 0)
            yield return GetText("relocation_newcomer_transfers", transfers);
    }

    private void ShowStep(UIRect step)
    {
        foreach (UIRect one in new[] { firstWarningPanel, secondWarningPanel, relocatePanel })
            one.Object.SetActive(one == step);
    }

    private void OnFirstContinueClick()
    {
        // The member list matters just for a player who would leave an alliance that holds
        // landmarks; everyone else goes on at once. A sole member is told of the landmarks and
        // stays on this step, while a list that arrives as null counts as not alone and goes on.
        if (Player.GetCurrentPlayer() is not { } player || !LeavesAlliance(player, realmUid)
            || !AllianceSettingsMenuPanel.HoldsLandmarks(player.GetAllianceUid())
            || SharedAllianceUtils.GetAllianceContainer(player.GetAllianceUid()) is not { } alliance)
        {
            GoOn();
            return;
        }

        this.Await(alliance.Members, members =>
        {
            if (members?.Count == 1)
                AllianceSettingsMenuPanel.TellOfLandmarks();
            else
                GoOn();
        });
    }

    private void GoOn()
    {
        int outposts = Player.GetCurrentPlayer()?.GetNumOutposts() ?? 0;
        // Without outposts the second step has nothing to say, so its click handler is called
        // directly to open the last one.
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
        // Agreement is asked for anew each time this step opens. ShowTickets below passes the
        // cleared state on to the button, even if setting the toggle raises no change.
        checkbox.IsOn = false;
        relocationInformation.Text = TextUtils.Tile(coordinates.x, coordinates.y);
        // The tile alone stands there until the region is known. The answer may come after the
        // window has gone or Init has set another target, so both are checked before the name is
        // added.
        RegionUtils.WhenKnown(realmUid, realm =>
        {
            if (!this.IsGone() && realm.UniqueId == realmUid)
                relocationInformation.Text =
                    $"{GetText("region_colon")} {Label.Escape(realm.Name)} {TextUtils.Tile(coordinates.x, coordinates.y)}";
        });
        ShowTickets();
    }

    private void ShowTickets()
    {
        itemsAvailable.Text = $"{GetText("relocation_item_available")} {GetRelocateItemsAvailable()}";
        // Runs the checkbox handler with its present state, so that a change in stock updates the
        // button without touching what the player has ticked.
        OnCheckboxChanged(checkbox.IsOn);
    }

    private void OnCheckboxChanged(bool isAgreed)
    {
        bool hasItem = GetRelocateItemsAvailable() > 0;
        relocationButton.Interactable = isAgreed && hasItem;
        // The note explains a missing item only; an unticked box disables the button without one.
        OffNote.Set(relocationButton, hasItem ? null : GetText("relocate_item_missing"));
    }

    private void OnRelocateClick()
    {
        CityRelocateTask? move = CityRelocateTask.Create(coordinates.x, coordinates.y, realmUid, RealmMold.DefaultRealmMold);
        // The pattern catches two cases at once: no task, as no item serves, and a task with too
        // many wounded. The message then tells them apart.
        if (move is not { HasTooManyWounded: false })
        {
            Notices.Show(NotificationBoxStyle.Attention, "error_text", move == null ? "relocate_item_missing" : "relocate_item_wounded");
            return;
        }

        // Added before Try starts the task, so that the event can't come too early. Without the
        // item from Begin, HomeMove.Arrive returns at once and no welcome follows.
        move.OnCityRelocated.Add((_, item) => HomeMove.Begin(item));
        if (this.Try(move))
            ActivityManager.Close(true);
    }
}
