/*
 * Lists the marches of the player that are not yet home, and below them the joined rallies, with a
 * count of active dropships against the maximum. Enabling the window runs Init, which fills
 * everything; after that, march, rally and bonus events refresh the parts they touch. The two row
 * lists hold what is on show, and their sizes decide whether the note about having no marches
 * appears. The dropship count is taken from the player's marches instead, so it doesn't depend on
 * the rows.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>All marches of the player, with what each is doing, and the rallies that have troops of theirs.</summary>
[LanguageKeys]
public sealed class DeploymentPanel : WindowPanel
{
    private const string YouCurrentlyHaveText = "you_currently_have_text";
    private const string DropshipsDeployedText = "dropships_deployed_text";

    [Wired] private Label activeDeploymentsLabel = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private UIRect noMarchesNote = null!;
    [Wired] private ComponentPanelDeployment rowTemplate = null!;
    [Wired] private UIRect ralliesHeader = null!;
    [Wired] private UIRect ralliesView = null!;
    [Wired] private ComponentPanelOpenRally openRallyTemplate = null!;
    [Wired] private ComponentPanelDeployedRally deployedRallyTemplate = null!;

    /// <summary>Tells that more dropships wait in the hangar.</summary>
    [Wired] private UIRect moreCarriersInfo = null!;
    [Wired] private Button airstripButton = null!;

    private readonly RowList<ComponentPanelDeployment, March> scrollElements = new();
    private readonly RowList<AbstractComponentPanelRally, Rally> rallies = new();

    public DeploymentPanel()
    {
        this.Follow(hub => hub.MarchEvent, ShowMarches);
        this.Follow(hub => hub.RallyEvent, ShowRallies);
        this.WhenBonusesChange(ShowDropships);
    }

    /// <summary>The troops of a march.</summary>
    public DeploymentTroopInformationPanel? troopInformationPanel => UIController.Window<DeploymentTroopInformationPanel>();

    public MarchBoostPanel? marchBoostPanel => UIController.Window<MarchBoostPanel>();

    /// <summary>Marches that wait for their dropship to return come first.</summary>
    public void Init()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // True sorts after false, hence the descending order to put marches with a carrier first;
        // the sort is stable, so each group keeps the order of player.marches.
        IEnumerable<March> marches = player.marches.Where(march => !IsHome(march)).OrderByDescending(march => march.HasCarrier());
        scrollElements.Fill(scrollView, rowTemplate, marches, FillRow);
        ShowDropships();
        ShowRallies();
    }

    public void Open() => ActivityManager.NewActivity(this, true);

    /// <summary>Opens the window, or closes it when it is open.</summary>
    public void OnDeploymentButtonClick()
    {
        if (IsActiveAndEnabled)
            ActivityManager.Close(true);
        else
            Open();
    }

    /// <summary>
    /// Taking out the row does not itself lower the dropship count, which is worked out anew from
    /// the player's marches; the note does depend on the rows, so it is checked after the removal.
    /// </summary>
    public void RemoveItemFromList(March march)
    {
        scrollElements.Remove(march);
        ShowDropships();
        ShowWhetherEmpty();
    }

    /// <summary>The server's word that its troops are in the city again may still be on its way.</summary>
    internal static bool IsHome(March march) => march.Stage == MarchStage.Returning && march.IsStageComplete();

    protected override void HandleEnabled()
    {
        Init();
        // Init has already drawn the rallies known so far; a player without an alliance requests
        // none.
        if (Player.GetCurrentPlayer() is { NetworkAlliance: not null } player)
            player.Controller?.GetRallyCache()?.RequestRallies();
    }

    private void ShowRallies()
    {
        // Each rally row needs the overview window for its Init, so without that window the rows,
        // the header and the note stay as they are.
        if (UIController.Window<RalliesOverviewPanel>() is not { } overview)
            return;
        // The rows are built anew because a rally that leaves the Briefing state needs the other
        // template, which an existing row can't change to.
        rallies.Clear();
        foreach (Rally rally in RallyUtils.GetJoined())
        {
            AbstractComponentPanelRally template = rally.GetState() == Rally.RallyState.Briefing
                ? openRallyTemplate
                : deployedRallyTemplate;
            rallies.Add(ralliesView, template, rally, (row, one) => row.Init(one, overview));
        }

        ralliesHeader.Object.SetActive(rallies.Rows.Count > 0);
        ShowWhetherEmpty();
    }

    private void ShowWhetherEmpty() => noMarchesNote.Object.SetActive(scrollElements.Rows.Count + rallies.Rows.Count == 0);

    private void FillRow(ComponentPanelDeployment row, March march) => row.Init(march, this);

    /// <summary>
    /// Updates the list in place: present rows refresh themselves, then marches without a row are
    /// added through scrollElements.Add. The sorting of Init is not repeated here.
    /// </summary>
    private void ShowMarches()
    {
        // The loop runs over a copy, so that a row may be removed through RemoveItemFromList while
        // it goes on. The marches to add are copied below for the same reason, as Except reads the
        // Items that Add changes.
        foreach (ComponentPanelDeployment row in scrollElements.Rows.ToArray())
            row.HandleTimer();
        // Troops that an ally sends home, or a rally that leaves, need no order of the player.
        foreach (March march in (Player.GetCurrentPlayer()?.marches ?? []).Except(scrollElements.Items)
            .Where(march => !IsHome(march)).ToArray())
            scrollElements.Add(scrollView, rowTemplate, march, FillRow);
        ShowWhetherEmpty();
        ShowDropships();
    }

    private void ShowDropships()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // A march that is home by its timer no longer counts, even if it is still among the
        // player's marches. With five marches, of which one is not active and one is home, and a
        // maximum of four, the label reads 3 / 4.
        int active = player.marches.Count(march => SharedMarchUtils.IsActive(march) && !IsHome(march));
        int most = SharedMarchUtils.GetMarchMaximum(player);
        activeDeploymentsLabel.Text =
            $"{GetText(YouCurrentlyHaveText)} <color=#9AD5FE><b>{active} / {most}</b></color> {GetText(DropshipsDeployedText)}";
        // With a maximum of 3 and 5 obtainable the hint shows; once both are equal it goes.
        moreCarriersInfo.Object.SetActive(most < SharedMarchUtils.GetMaxObtainableCarriers(player));
        // Comparing with true also hides the button when the player has no home, where the result
        // is null.
        airstripButton.Object.SetActive(player.GetHome()?.HasStructure(StructureTypeConverter.Get(StructureType.Airstrip)) == true);
    }

    private void OnAirstripClick() => HangerBayPanel.Open();
}
