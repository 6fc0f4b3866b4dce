/*
 * Shows one of the player's own requests, how far it has come and who has helped. SetAssist looks
 * up the work by the request's id, or the troops by their queue, fills the two labels and calls
 * the base method. UpdateAssistProgress counts items or helpers, writes the list of names and
 * clears the row when the limit is reached. The list folds open and shut through ShowHelpers,
 * which changes the row's preferred height with it.
 */
namespace Solvane.Game.Alliances;

/// <summary>A request of the player's own. A press on it tells who has helped.</summary>
[LanguageKeys]
public sealed class ComponentMyAssistsRequestPanel : AbstractComponentAllianceAssist
{
    private const string Upgrading = "timer_action_upgrading";
    private const string Researching = "timer_action_researching";
    private const string ComponentRequest = "component_request";
    private const string Nobody = "----";

    [Wired] private Label taskLabel = null!;
    [Wired] private Label targetLabel = null!;
    [Wired] private Label assistNumber = null!;
    [Wired] private Label helpersText = null!;
    [Wired] private SceneObject helpersPanel = null!;
    [Wired] private UIRect dropDownImage = null!;
    [Wired] private LayoutElement layoutElement = null!;
    [Wired] private float maxHeight = 220;
    [Wired] private float minHeight = 130;

    public override void SetAssist(AllianceHelpRequest assist)
    {
        (string? task, string? target) = assist.subtype switch
        {
            "structure" => (LanguageContext.GetText(Upgrading), FindName("structure", assist, Player.GetCurrentHome()?.structures)),
            "research" => (LanguageContext.GetText(Researching), FindName("research", assist, Player.GetCurrentPlayer()?.research)),
            "production_queue" => (TroopTimerDescription.GetActionName(assist.TargetSubtype), FindTroops(assist.TargetSubtype)),
            RequestItemHelpTask.ItemRequest =>
                (LanguageContext.GetText(ComponentRequest), LanguageContextHelper.GetItemNameFromMold(assist.TargetSubtype)),
            _ => default,
        };
        // Both are null for an unknown subtype, and target is null too when the work or the troops
        // can't be found; the labels are then empty.
        taskLabel.Text = task ?? "";
        targetLabel.Text = target ?? "";
        base.SetAssist(assist);
    }

    public override void UpdateAssistProgress()
    {
        (int given, int wanted) = IsForItems ? (GetItemAssistTotal(), Assist.Limit) : (Assist.helpers.Count, Assist.Limit);
        // A request for items counts the items given, so 30 out of 50 reads 30/50 however many
        // allies gave them; other requests count helpers.
        ShowProgress(given, wanted);
        assistNumber.Text = $"{given}/{wanted}";
        PopulateHelpersList();
        if (given >= wanted)
            ClearComponent();
    }

    /// <summary>
    /// This row has no button to help with, so the list of helpers is folded up instead.
    /// </summary>
    protected override void DisableUI() => ShowHelpers(false);

    /// <summary>The name of the work that the request is for; null when it is not under way any more.</summary>
    private static string? FindName(string kind, AllianceHelpRequest request, IEnumerable<IBoost>? all)
    {
        // The id alone is not enough: work with no time left is passed over, and ends in the
        // logged error just like work that is missing.
        if (all?.FirstOrDefault(one =>
            one.HelpRequestId == request.Id && one is IUpgradeable work && work.GetUpgradeTimeRemaining() > 0) is { } found)
            return kind == "structure"
                ? LanguageContextHelper.GetStructureNameFromMold(found.Subtype)
                : LanguageContextHelper.GetResearchNameFromMold(found.Subtype);
        LogUtils.LogError($"Missing {kind} from assist [id={request.Id}, player={request.Player}, targetSubtype={request.TargetSubtype}]");
        return null;
    }

    /// <summary>Who is trained, built or healed; several buildings may share a queue.</summary>
    private static string? FindTroops(string? queue) =>
        Player.GetCurrentHome()?.GetProductionQueue(queue)?.units is { Count: > 0 } troops ? QueueTexts.Describe(troops) : null;

    private string GetAllHelpers() => Assist.helpers.Count == 0
        ? Nobody
        : string.Join(", ", Assist.helpers.Select(help => PlayerTexts.GetName(help.PlayerName, help.Player)));

    private void PopulateHelpersList() => helpersText.Text = GetAllHelpers();

    private void ShowHelpers(bool shown)
    {
        helpersPanel.SetActive(shown);
        dropDownImage.LocalAngles = new Vector3(0, 0, shown ? 180 : 0);
        layoutElement.PreferredHeight = shown ? maxHeight : minHeight;
    }

    /// <summary>
    /// The panel's own state decides, so no separate flag has to be kept in step.
    /// </summary>
    private void OnHelpersButtonClick() => ShowHelpers(!helpersPanel.ActiveSelf);
}
