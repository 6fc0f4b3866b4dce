/*
 * Lists the player's dropships and assigns the chosen one to a march. PopulatePanel stores the
 * march, Refresh fills the rows and selects one, and a click moves the selection, which Select
 * finally hands to MarchSteps. Refresh selects by the march's own carrier or by its purpose, so it
 * forgets what the player clicked; KeepDropship wraps it to restore that click. The march itself
 * is not changed here before Select.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>Which dropship carries a march. The best one for its purpose is chosen already.</summary>
[LanguageKeys]
public sealed class MarchDropshipContentPanel : SolvaneContentPanel
{
    private const string HeaderKey = "select_dropship";
    private const string Dropships = "dropship_selection_dropships";
    private const string Deployed = "dropship_selection_deployed";
    private const string NoDropshipSelected = "dropship_selection_no_dropship_selected";
    private const string HasCarriers = "march_dropship_assign_info_has_carriers";
    private const string NoCarriers = "march_dropship_assign_info_no_carriers";

    private static readonly Colour warningRed = ColorUtils.FromRGBHex(0xEC4F1A);
    private static readonly Colour standardBlue = ColorUtils.FromRGBHex(0xADC6FF);

    /// <summary>For other marches any will do.</summary>
    private static readonly Dictionary<MarchIntent, CarrierType> preferredTypes = new()
    {
        [MarchIntent.AttackScout] = CarrierType.Speed,
        [MarchIntent.AttackMarch] = CarrierType.Combat,
        [MarchIntent.AttackPlayerRaid] = CarrierType.Combat,
        [MarchIntent.AttackPlayerDestroy] = CarrierType.Combat,
        [MarchIntent.AttackPlayerCapture] = CarrierType.Combat,
        [MarchIntent.AttackNpc] = CarrierType.Combat,
        [MarchIntent.AttackNpcCapturable] = CarrierType.Combat,
        [MarchIntent.Hunt] = CarrierType.Combat,
        [MarchIntent.Assist] = CarrierType.Speed,
        [MarchIntent.Transfer] = CarrierType.Speed,
        [MarchIntent.Build] = CarrierType.Speed,
        [MarchIntent.JoinRally] = CarrierType.Speed,
        [MarchIntent.Delivery] = CarrierType.Cargo,
        [MarchIntent.Gather] = CarrierType.Cargo,
        [MarchIntent.Contest] = CarrierType.Contest,
        [MarchIntent.Secure] = CarrierType.Contest,
    };

    [Wired] private UIRect scrollView = null!;
    [Wired] private ComponentPanelDropship rowTemplate = null!;
    [Wired] private Label totalDropshipsText = null!;
    [Wired] private Label deployedDropshipsText = null!;
    [Wired] private Label assignInfoText = null!;
    [Wired] private Image assignInfoImage = null!;
    [Wired] private MarchDropshipSelectedPanel selectedPanel = null!;
    [Wired] private UIRect nothingSelectedPanel = null!;
    [Wired] private Button assignButton = null!;

    private readonly RowList<ComponentPanelDropship, Carrier> rows = new();
    private StagingMarch? stagingMarch;
    /// <summary>
    /// The row that Select will use; null means none, and OnCarrierClick keeps it in step with the
    /// highlight, the side panel and the button.
    /// </summary>
    private ComponentPanelDropship? selected;

    /// <summary>The player has come back to this step.</summary>
    private bool refreshed;

    /// <summary>
    /// Own marches, the own rally and bonuses can each change which dropships are free, so the list
    /// is redrawn while the player's click is kept.
    /// </summary>
    public MarchDropshipContentPanel()
    {
        this.FollowOrigin(() => stagingMarch);
        this.FollowRally(() => stagingMarch);
        this.Follow(() => CorePlayerEvents.Get()?.MarchEvent, KeepDropship, args => args.march.IsOwnedByCurrentPlayer());
        this.WhenOwnRallyChanges(KeepDropship);
        this.WhenBonusesChange(KeepDropship);
    }

    /// <summary>
    /// An intent missing from the table gives the default value of CarrierType. FindBest reads
    /// Generic as no preference.
    /// </summary>
    public static CarrierType GetBestCarrierForMarch(MarchIntent intent) => preferredTypes.GetValueOrDefault(intent);

    public void PopulatePanel(StagingMarch march)
    {
        (stagingMarch, selected) = (march, null);
        // While the panel is inactive the march is just stored; HandleEnabled draws it later.
        if (IsActiveAndEnabled)
            Refresh();
    }

    public override void OnPanelRefresh() => refreshed = true;

    /// <summary>
    /// Ends the return noted by OnPanelRefresh, so the next visit counts as a first one again.
    /// </summary>
    public override void OnPanelWindowDeactivate() => refreshed = false;

    protected override void SetHeader() => GetWindow()?.SetHeaderText(GetText(HeaderKey), false);

    /// <summary>
    /// A march with a dropship selects that one through Refresh. Without one, the last click is
    /// restored if its row is still available.
    /// </summary>
    protected override void HandleEnabled()
    {
        // Whoever has looked into the hangar meanwhile goes on with the one they had chosen.
        if (stagingMarch?.HasCarrier() == true)
            Refresh();
        else
            KeepDropship();
    }

    /// <summary>The player can wait here for a better one, or for any; sometimes fewer can leave. The chosen one stays chosen.</summary>
    private void KeepDropship()
    {
        // The id is noted before Refresh, which replaces the selection. Null matches no row, so
        // the choice made by Refresh then stands.
        long? chosen = selected?.Carrier.Id;
        Refresh();
        if (rows.Rows.FirstOrDefault(row => row.Carrier.Id == chosen && row.IsAvailable) is { } same)
            OnCarrierClick(same);
    }

    private void Refresh()
    {
        // Without a player or a march the rows and the selection stay as they are.
        if (Player.GetCurrentPlayer() is not { } player || stagingMarch?.March is not { } march)
            return;
        int maximum = SharedMarchUtils.GetMarchMaximum(player);
        int active = SharedMarchUtils.GetActiveMarches(player);
        totalDropshipsText.Text = $"<color=#9AD5FE>{maximum}</color> {GetText(Dropships)}";
        deployedDropshipsText.Text = $"<color=#9AD5FE>{active}/{maximum}</color> {GetText(Deployed)}";
        // With 3 marches allowed and 2 under way a slot is free; at 3 of 3 the text changes and
        // the image turns red.
        bool hasFreeSlot = maximum > active;
        assignInfoText.Text = GetText(hasFreeSlot ? HasCarriers : NoCarriers);
        assignInfoImage.Colour = hasFreeSlot ? standardBlue : warningRed;

        List<CarrierUnlock> unlocks = CarrierUtils.GetCarrierUnlocks();
        int index = 0;
        rows.Fill(scrollView, rowTemplate, player.marchCarriers, (row, carrier) =>
        {
            // The counter rises with each filled row. Less the maximum it is negative for
            // dropships within the limit: with a maximum of 3 the rows get -3, -2, -1, then 0 for
            // the first one beyond it.
            row.Init(carrier, index);
            row.ShowState(player, unlocks, index - maximum, OnCarrierClick);
            index++;
        });
        // The carrier already on the march comes first, then the best free one. FindBest reads the
        // rows, so they must be filled by now. The -1 stands for none and leads to an empty
        // selection.
        long chosen = march.carriers.FirstOrDefault()?.id ?? FindBest()?.Id ?? -1;
        OnCarrierClick(rows.Rows.FirstOrDefault(row => row.Carrier.Id == chosen));
    }

    /// <summary>The highest of the kind that suits the march, else the first that is free.</summary>
    private Carrier? FindBest()
    {
        CarrierType preferred = GetBestCarrierForMarch(stagingMarch!.Intent);
        List<Carrier> free = [.. rows.Rows.Where(row => row.IsAvailable).Select(row => row.Carrier)];
        // For a Combat march with free Combat ships of level 4 and 7, the 7 wins. If just Cargo
        // ships are free, or the preference is Generic, the first free row is taken whatever its
        // level, and null if none is free.
        return free.Where(carrier => preferred != CarrierType.Generic && carrier.GetCarrierType() == preferred)
            .MaxBy(carrier => carrier.Level) ?? free.FirstOrDefault();
    }

    private void OnCarrierClick(ComponentPanelDropship? row)
    {
        // The old row is released before the new one is marked, so clicking the selected row again
        // leaves it selected.
        selected?.SetSelected(false);
        selected = row;
        selectedPanel.Object.SetActive(row != null);
        nothingSelectedPanel.Object.SetActive(row == null);
        ButtonUtils.ChangeButtonType(row == null ? ButtonType.Disabled : ButtonType.GreenActive, assignButton);
        // With no row the panels and the button are already in their empty state, and there is no
        // carrier to show.
        if (row == null)
            return;
        row.SetSelected(true);
        selectedPanel.SetSelectedCarrier(row.Carrier, row.CarrierIndex);
    }

    private void Select()
    {
        if (selected == null)
        {
            Notices.Show(NotificationBoxStyle.Attention, "error_text", NoDropshipSelected);
            return;
        }

        // The march passes as loaded when it holds currency and the player has not come back to
        // this step; after a return it is false even with currency on board.
        MarchSteps.Assign(selected.Carrier, stagingMarch!, isLoaded: stagingMarch!.March!.HasCurrency() && !refreshed);
    }
}
