/*
 * Collects name, tag, membership type and emblem, and sends them as an AllianceCreateTask.
 * AllianceNameFields looks after the two text inputs and is given the method that refreshes the
 * button; a change of money refreshes it through ShowCost. A click first lets the name fields
 * defer it, then shows the first problem found, and sends the request only when there is none.
 */
namespace Solvane.Game.Alliances;

/// <summary>Founds an alliance. The server judges name and tag while they are written.</summary>
[LanguageKeys]
public sealed class AllianceCreatePanel : WindowPanel
{
    private const string CostProblem = "alliance_create_cost_error";

    [Wired] private InputFieldCustomised allianceNameInput = null!;
    [Wired] private InputFieldCustomised allianceTagInput = null!;
    [Wired] private Dropdown membershipType = null!;
    [Wired] private EmblemChoice emblems = null!;
    [Wired] private Label allianceCreationCost = null!;
    [Wired] private Button createButton = null!;
    [Wired] private SceneObject createSpinner = null!;
    [Wired] private LitePanel nameHint = null!;
    [Wired] private LitePanel tagHint = null!;
    [Wired] private LitePanel costHint = null!;

    private readonly RequestButton request;
    private AllianceNameFields names = null!;

    public AllianceCreatePanel()
    {
        request = new RequestButton(this);
        this.WhenMoneyChanges(ShowCost);
    }

    public override bool BlockInput => true;

    private static int Cost => SharedAllianceUtils.GetAllianceCreateCost();

    /// <summary>
    /// The comparison with false means that only a definite no blocks: without a current player the
    /// result is null, which counts as being able to pay.
    /// </summary>
    private static bool CanPay =>
        Player.GetCurrentPlayer()?.CurrencySet.CanSubtract(SharedCurrencyDefines.PremiumCurrencySubtype, Cost) != false;

    /// <summary>The price is paid from there.</summary>
    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <summary>
    /// The field names is null until this has run, and HandleEnabled, the button's look and the
    /// click all use it.
    /// </summary>
    protected override void HandleCreated() =>
        names = new AllianceNameFields(allianceNameInput, nameHint, allianceTagInput, tagHint, UpdateCreateButtonAppearance);

    protected override void HandleEnabled()
    {
        // Only an opening clears the form. When the window is enabled again in another way, what
        // was written stays, and just the price is refreshed.
        if (IsOpening)
        {
            names.Reset();
            MembershipLook.Fill(membershipType, AllianceStatus.Open);
            emblems.Show(0);
        }

        ShowCost();
    }

    private void ShowCost()
    {
        allianceCreationCost.Text = SharedCostUtils.LargeValueFormat(Cost);
        allianceCreationCost.Colour = CanPay ? Colour.White : TextUtils.redOrangeColor;
        UpdateCreateButtonAppearance();
    }

    /// <summary>
    /// DisabledActive looks switched off but still takes a click, which OnCreateClick needs in
    /// order to say what is wrong.
    /// </summary>
    private void UpdateCreateButtonAppearance() =>
        ButtonUtils.ChangeButtonType(names.IsReady & CanPay ? ButtonType.PriceActive : ButtonType.DisabledActive, createButton);

    /// <summary>What is in the way, and beside which control to say so; null when nothing is.</summary>
    private (LitePanel Hint, string Text)? FindProblem() =>
        !CanPay ? (costHint, CostProblem)
        : names.Refused ?? names.Taken ?? names.FindMisspelt(allianceNameInput.Validate(), allianceTagInput.Validate());

    private void OnCreateClick()
    {
        // Defer receives this same method so that the click can be run again later; as long as it
        // returns true, nothing is sent.
        if (names.Defer(OnCreateClick))
            return;
        // One problem is told at a time, money first: with too little money and a name already
        // taken, only costHint speaks.
        if (FindProblem() is var (hint, text))
        {
            hint.Say(LanguageContext.GetText(text));
            return;
        }

        // The task takes the tag before the name, the reverse of AllianceNameFields. The index of
        // the dropdown is cast to AllianceStatus, so its entries must keep the order of the enum's
        // values.
        var task = new AllianceCreateTask(
            allianceTagInput.Words, allianceNameInput.Words, (AllianceStatus)membershipType.Index, emblems.Index);
        task.WhenAgreed(AllianceRecommendedPanel.EndSearch);
        request.Ask(task, createButton, createSpinner);
    }
}
