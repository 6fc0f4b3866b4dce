/*
 * Asks before a title is taken away, sends the request and tells the opener when it succeeds. Init
 * stores the player and the callback; OnRemoveClick builds the task from them, and OnRemoved hides
 * the popup and then runs the callback. Init needs a player who has a title.
 */
namespace Solvane.Game.Realms;

/// <summary>Asks the ruler of the realm whether somebody shall lose their title.</summary>
[LanguageKeys]
public sealed class RemoveTitlePopup : Component
{
    private const string Info = "remove_title_popup_info";

    [Wired] private Label titleName = null!;
    [Wired] private Label infoText = null!;
    [Wired] private Button removeButton = null!;
    [Wired] private SceneObject removeButtonSpinner = null!;

    private readonly RequestButton request;
    private Player? targetPlayer;
    private Action? onRemoved;

    public RemoveTitlePopup() => request = new RequestButton(this);

    public void Init(Player player, Action removed)
    {
        // Comes before the new player is stored: OnRemoved reads onRemoved only when it runs, so
        // an answer about the former player would run the new callback.
        request.Forget();
        (targetPlayer, onRemoved) = (player, removed);
        titleName.Text = TitleUtils.GetName(player.Title!);
        titleName.Colour = TitleUtils.GetLook(player.Title!).Colour;
        infoText.Text = LanguageContext.GetText(Info, PlayerTexts.GetName(player));
    }

    private void OnRemoveClick()
    {
        var task = new AllianceRevokeTitleTask(SecurableController.Get()?.GetCapitalLandmark(), targetPlayer,
            targetPlayer?.Title?.subtype ?? "");
        request.Ask(task, removeButton, removeButtonSpinner, OnRemoved, tell: Errors.All);
    }

    private void OnRemoved()
    {
        Object.SetActive(false);
        onRemoved?.Invoke();
    }

    private void OnCancelClick() => Object.SetActive(false);
}
