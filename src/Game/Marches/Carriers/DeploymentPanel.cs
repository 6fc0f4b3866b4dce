using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>All marches of the player, with what each is doing.</summary>
[LanguageKeys]
public sealed class DeploymentPanel : WindowPanel
{
    private const string YouCurrentlyHaveText = "you_currently_have_text";
    private const string DropshipsDeployedText = "dropships_deployed_text";

    [Wired] private Label activeDeploymentsLabel = null!;
    [Wired] private UIRect scrollView = null!;
    [Wired] private UIRect noMarchesNote = null!;
    [Wired] private ComponentPanelDeployment rowTemplate = null!;

    /// <summary>Tells that more dropships wait in the hangar.</summary>
    [Wired] private UIRect moreCarriersInfo = null!;
    [Wired] private Button airstripButton = null!;

    private readonly RowList<ComponentPanelDeployment, March> scrollElements = new();

    public DeploymentPanel() => this.Listen(hub => hub.MarchEvent, (_, _) => Follow());

    /// <summary>The troops of a march.</summary>
    public DeploymentTroopInformationPanel? troopInformationPanel => UIController.Window<DeploymentTroopInformationPanel>();

    public MarchBoostPanel? marchBoostPanel => UIController.Window<MarchBoostPanel>();

    /// <summary>Those that wait for their dropship to return come first.</summary>
    public void Init()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        scrollElements.EmptyNote = noMarchesNote.Object;
        IEnumerable<March> marches = player.marches.Where(march => !IsHome(march)).OrderByDescending(march => march.HasCarrier());
        scrollElements.Fill(scrollView, rowTemplate, marches, (row, march) => row.Init(march, this));
        moreCarriersInfo.Object.SetActive(SharedMarchUtils.GetMarchMaximum(player) < SharedMarchUtils.GetMaxObtainableCarriers(player));
        airstripButton.Object.SetActive(player.GetHome()?.HasStructure(StructureTypeConverter.Get(StructureType.Airstrip)) == true);
        UpdateActiveDeploymentsLabel();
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

    public void RemoveItemFromList(March march)
    {
        scrollElements.Remove(march);
        UpdateActiveDeploymentsLabel();
    }

    /// <summary>The server's word that its troops are in the city again may still be on its way.</summary>
    internal static bool IsHome(March march) => march.Stage == MarchStage.Returning && march.IsStageComplete();

    protected override void HandleEnabled() => Init();

    private void Follow()
    {
        foreach (ComponentPanelDeployment row in scrollElements.Rows.ToArray())
            row.HandleTimer();
        UpdateActiveDeploymentsLabel();
    }

    private void UpdateActiveDeploymentsLabel()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        int active = player.marches.Count(march => SharedMarchUtils.IsActive(march) && !IsHome(march));
        string count = $"{active} / {SharedMarchUtils.GetMarchMaximum(player)}";
        activeDeploymentsLabel.Text = $"{GetText(YouCurrentlyHaveText)} <color=#9AD5FE><b>{count}</b></color> {GetText(DropshipsDeployedText)}";
    }

    private void OnAirstripClick() => HangerBayPanel.Open();
}
