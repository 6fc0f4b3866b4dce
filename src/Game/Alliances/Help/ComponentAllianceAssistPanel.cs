/*
 * Shows an ally's building, research or troop work as a row with a button to help. SetAssist picks
 * the sentence by the request's subtype and then passes the request to the base class;
 * UpdateAssistProgress shows helpers against the limit. A press sends an AllianceHelpSingleTask,
 * clears the row, and goes back once nobody else can be helped.
 */
namespace Solvane.Game.Alliances;

/// <summary>An ally whose work takes long. One press makes it shorter.</summary>
[LanguageKeys]
public sealed class ComponentAllianceAssistPanel : AbstractComponentAllianceAssist
{
    private const string Building = "timer_action_building";
    private const string Upgrading = "timer_action_upgrading";
    private const string Researching = "timer_action_researching";
    private const string LevelAcronym = "lv";

    [Wired] private Label assistInfoText = null!;
    [Wired] private Label sourcePlayerNameText = null!;
    [Wired] private Label assistNumber = null!;
    [Wired] private Button assistButton = null!;

    public override void SetAssist(AllianceHelpRequest assist)
    {
        sourcePlayerNameText.Text = PlayerTexts.GetName(assist.PlayerName, assist.Player);
        // A structure of level 0 is being built and shows level 0; one of level 4 is being
        // upgraded and shows 5, the level it will reach. A subtype not listed leaves the label's
        // text as it was.
        assistInfoText.Text = assist switch
        {
            { subtype: "structure", Level: 0 } =>
                Describe(Building, LanguageContextHelper.GetStructureNameFromMold(assist.TargetSubtype), 0),
            { subtype: "structure" } =>
                Describe(Upgrading, LanguageContextHelper.GetStructureNameFromMold(assist.TargetSubtype), assist.Level + 1),
            { subtype: "research" } =>
                Describe(Researching, LanguageContextHelper.GetResearchNameFromMold(assist.TargetSubtype), assist.Level + 1),
            { subtype: "production_queue" } => DescribeTroops(assist.TargetSubtype),
            _ => assistInfoText.Text,
        };
        base.SetAssist(assist);
    }

    public override void UpdateAssistProgress()
    {
        ShowProgress(Assist.helpers.Count, Assist.Limit);
        assistNumber.Text = $"{Assist.helpers.Count}/{Assist.Limit}";
        CheckRemove();
    }

    protected override void DisableUI() => assistButton.Interactable = false;

    private static string DescribeTroops(string? queue)
    {
        string action = TroopTimerDescription.GetActionName(queue);
        // Hospital queues show the action alone; other types also name the troops, with the type
        // caught in made.
        return ProductionQueueTypeConverter.Get(queue) is not ProductionQueueType.Hospital and var made
            ? TextUtils.Named(action, QueueTexts.NameTroops(made))
            : action;
    }

    /// <summary>
    /// Without a target, the action's text is used as it is, with no name filled in.
    /// </summary>
    private static string Describe(string action, string? target, int level) =>
        $"{(string.IsNullOrEmpty(target) ? LanguageContext.GetText(action) : TextUtils.Named(LanguageContext.GetText(action), target))} {LanguageContext.GetText(LevelAcronym)} {level}";

    private void OnAssistClicked()
    {
        var task = new AllianceHelpSingleTask(Assist);
        HelpSentToastPanel.Follow(task);
        // When Try turns the task down, the row is not cleared and the window stays.
        if (!this.Try(task))
            return;
        ClearComponent();
        // As long as others wait, the player goes on from one to the next.
        if (AllianceAssistsPanel.GetHelpableCount(assistAll: true) == 0)
            ActivityManager.Back(true);
    }
}
