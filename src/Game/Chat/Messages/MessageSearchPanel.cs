/*
 * Searches players by name and shows the allies, the hits or an error in the same place. Search
 * checks the text, starts one request at a time and hands its answer to ShowFound, which fills the
 * rows or reports that nobody was found. ResetInput drops a running request and goes back to the
 * allies, and it also runs on each enabling. RefreshButtons reads the field and the visible panel,
 * so it has to follow every change of either.
 */
namespace Solvane.Game.Chats;

/// <summary>Finds players by their names, to write to them.</summary>
[LanguageKeys]
public sealed class MessageSearchPanel : Component
{
    private const string NoResultsMessage = "chat_message_search_no_results";
    private const string InvalidTermMessage = "chat_message_search_invalid_term";

    [Wired] private InputField searchInputField = null!;
    [Wired] private Button searchButton = null!;
    [Wired] private Button resetInputButton = null!;
    [Wired] private SceneObject loadingSwirl = null!;
    [Wired] private Label errorText = null!;
    [Wired] private SceneObject resultPanel = null!;
    [Wired] private UIRect resultList = null!;
    [Wired] private ComponentPanelSearchPlayer rowTemplate = null!;

    /// <summary>Allies, as long as nobody was looked for.</summary>
    [Wired] private MessageSearchResultsPanel resultsPanel = null!;

    private readonly RowList<ComponentPanelSearchPlayer, Player> rows = new();
    private readonly RequestButton request;

    public MessageSearchPanel() => request = new RequestButton(this);

    /// <summary>
    /// Trimmed, so validation, the request and the later comparison in ShowFound all use the same
    /// form of the text.
    /// </summary>
    private string Wanted => searchInputField.Text.Trim();

    private static bool IsValid(string text) => PlayerSearchTask.ValidateSearchText(text) == SearchValidationResult.Success;

    protected override void HandleCreated()
    {
        searchInputField.Changed.Add(_ => RefreshButtons());
        searchInputField.EndEdit.Add(end =>
        {
            // Editing also ends when the field merely loses focus; only a submit starts a search.
            if (end.Submitted)
                Search();
        });
    }

    protected override void HandleEnabled()
    {
        ResetInput();
        searchInputField.Select();
    }

    protected override void HandleDisabled() => rows.Clear();

    private void RefreshButtons()
    {
        searchButton.Interactable = IsValid(Wanted);
        // Looks at the untrimmed text: three spaces give an empty Wanted, yet there is something
        // to reset. With an empty field the button remains as long as hits or an error hide the
        // allies, since it is the way back to them.
        resetInputButton.Object.SetActive(searchInputField.Text.Length > 0 || !resultsPanel.Object.ActiveSelf);
    }

    private void ResetInput()
    {
        // Whatever was looked for is not wanted any more.
        request.Forget();
        searchInputField.Text = "";
        rows.Clear();
        Show(resultsPanel.Object);
        RefreshButtons();
    }

    private void Search()
    {
        // Needed because a submit from the field gets here without passing through the search
        // button.
        if (request.IsPending)
            return;
        string text = Wanted;
        if (!IsValid(text))
        {
            // The limits of a player's name are put into the message; a missing constraint shows
            // as 0.
            StringConstraint? name = Player.GetConstraint("name");
            ShowError(LanguageContext.GetText(InvalidTermMessage, name?.minLength ?? 0, name?.maxLength ?? 0));
            return;
        }

        // Old hits go at once, so the result panel is empty while the request runs.
        rows.Clear();
        Show(resultPanel);
        // Made anew for each search and captured by the callback below, which reads Found only
        // when it runs and so sees what this search stored, not the result of another.
        var answer = new Answer();
        request.Run(
            new PlayerSearchTask(text, answer), searchButton, loadingSwirl, () => ShowFound(text, answer.Found), _ => RefreshButtons());
        RefreshButtons();
    }

    private void ShowFound(string text, PlayerMold[] found)
    {
        if (found.Length == 0)
        {
            ShowError(LanguageContext.GetText(NoResultsMessage));
            return;
        }

        // The player may be writing the next name by now.
        if (Wanted == text)
            searchInputField.Text = "";
        rows.Fill(resultList, rowTemplate, found.Select(one => (Player)one!), (row, player) => row.SetPlayer(player));
        Show(resultPanel);
        RefreshButtons();
    }

    private void ShowError(string text)
    {
        errorText.Text = text;
        Show(errorText.Object);
        RefreshButtons();
    }

    /// <summary>One of the three that share the place below the field.</summary>
    private void Show(SceneObject content)
    {
        // The content must be one of these three, otherwise all of them are hidden. Note that
        // resultsPanel holds the allies and resultPanel the hits.
        foreach (SceneObject one in (SceneObject[])[resultsPanel.Object, resultPanel, errorText.Object])
            one.SetActive(one == content);
    }

    private void OnBackClick() => MessageRoomPanel.FireConversationPanelStateEvent(
        this, new ConversationPanelStateEventArgs(ConversationPanelState.ConversationList, ConversationPanelState.Search));

    /// <summary>Keeps what one search has found, as the next one may begin before.</summary>
    private sealed class Answer : IPlayerSearchCallback
    {
        public PlayerMold[] Found { get; private set; } = [];

        public void SearchSuccess(PlayerMold[] results) => Found = results;

        /// <summary>
        /// Leaves an empty array instead of null, so ShowFound can read its length.
        /// </summary>
        public void SearchFail() => Found = [];
    }
}
