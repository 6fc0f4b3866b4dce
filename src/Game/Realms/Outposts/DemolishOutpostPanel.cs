/*
 * Confirms the demolition of one outpost. SetOutpost stores the structure and has to run before
 * the window is enabled, because HandleEnabled fills the texts, picture and reward list from it.
 * The demolish button follows the confirmation toggle, and a click on it hands a DemolishCityTask
 * for the outpost's city to Try.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Realms;

/// <summary>Asks whether an outpost is really to be taken down, and says what is left of it.</summary>
public sealed class DemolishOutpostPanel : WindowPanel
{
    [Wired] private Label outpostCodename = null!;
    [Wired] private Label outpostTypeAndLevel = null!;
    [Wired] private Label consequences = null!;
    [Wired] private Image outpostIcon = null!;
    [Wired] private Toggle confirmation = null!;
    [Wired] private Button demolishButton = null!;
    [Wired] private RewardItemPanel rewardTemplate = null!;
    [Wired] private UIRect yieldPanel = null!;
    [Wired] private Button allianceHelp = null!;
    [Wired] private UIRect allianceHelpPanel = null!;

    private readonly RowList<RewardItemPanel, RewardLine> rewardList = new();
    private Structure? theOutpost;

    public DemolishOutpostPanel()
    {
        // Passed as a function, since no outpost has been set yet when the constructor runs.
        this.CloseWithOutpost(() => theOutpost);
        this.WhenMembershipChanges(OfferAllianceHelp);
    }

    public override bool BlockInput => true;

    public void SetOutpost(Structure outpost) => theOutpost = outpost;

    protected override void HandleEnabled()
    {
        // Without a structure that belongs to a city, the window keeps whatever its controls held
        // before.
        if (theOutpost is not { City: { } city } core)
            return;
        outpostCodename.Text = OutpostTexts.NameOf(city);
        outpostTypeAndLevel.Text = $"{OutpostTexts.KindOf(core)} - {StructureTexts.LevelOf(core)}";
        outpostIcon.Sprite = StructurePictures.Find(core);
        consequences.Text = GetText("outpost_demolish_consequences", TimeUtils.GetTimeDurationText(city.DemolitionDuration));
        rewardList.Fill(
            yieldPanel, rewardTemplate, RewardLines.Of(core.GetCurrentLevel()?.GetDemolishReward()).Order(RewardKind.Currency),
            (row, line) => row.Init(line));
        confirmation.IsOn = false;
        // Called directly as well, so that the button starts disabled even if the toggle was
        // already off and reports no change.
        OnConfirmationChanged(false);
        OfferAllianceHelp();
    }

    private void OfferAllianceHelp()
    {
        // Comparing with false also hides the button when there is no current player, because null
        // is not equal to false.
        allianceHelp.Object.SetActive(Player.GetCurrentPlayer()?.HasAlliance() == false);
        allianceHelpPanel.Object.SetActive(false);
    }

    private void OnConfirmationChanged(bool isConfirmed) => demolishButton.Interactable = isConfirmed;

    private void OnDemolishClick()
    {
        // The window closes only if Try returns true; otherwise it stays open with its toggle as
        // it was.
        if (theOutpost?.City is { } city && this.Try(new DemolishCityTask(city)))
            ActivityManager.Close(true);
    }

    private void OnAllianceHelpClick() => allianceHelpPanel.Object.SetActive(!allianceHelpPanel.Object.ActiveSelf);
}
