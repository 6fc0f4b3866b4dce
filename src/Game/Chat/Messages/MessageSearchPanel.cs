namespace Solvane.Game.Chats;

/// <summary>Finds players by their names, to write to them.</summary>
[LanguageKeys]
public sealed class MessageSearchPanel : Component, IPlayerSearchCallback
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
    private string searched = "";

    public MessageSearchPanel() => request = new RequestButton(this);

    private string Wanted => searchInputField.Text.Trim();

    private static bool IsValid(string text) => PlayerSearchTask.ValidateSearchText(text) == SearchValidationResult.Success;

    void IPlayerSearchCallback.SearchSuccess(PlayerMold[] results)
    {
        // The player may have left the search meanwhile.
        if (!request.IsPending)
            return;
        // The player may be writing the next name by now.
        if (Wanted == searched)
            searchInputField.Text = "";
        rows.Fill(resultList, rowTemplate, results.Select(one => (Player)one!), (row, player) => row.SetPlayer(player));
        Show(resultPanel);
    }

    void IPlayerSearchCallback.SearchFail()
    {
        if (request.IsPending)
            ShowError(LanguageContext.GetText(NoResultsMessage));
    }

    protected override void HandleCreated()
    {
        searchInputField.Changed.Add(_ => RefreshButtons());
        searchInputField.EndEdit.Add(end =>
        {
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
        searchButton.Interactable = !request.IsPending && IsValid(Wanted);
        resetInputButton.Object.SetActive(searchInputField.Text.Length > 0 || !resultsPanel.Object.ActiveSelf);
    }

    private void ResetInput()
    {
        searchInputField.Text = "";
        rows.Clear();
        Show(resultsPanel.Object);
        RefreshButtons();
    }

    private void Search()
    {
        if (request.IsPending)
            return;
        string text = Wanted;
        if (!IsValid(text))
        {
            StringConstraint? name = Player.GetConstraint("name");
            ShowError(LanguageContext.GetText(InvalidTermMessage, name?.minLength ?? 0, name?.maxLength ?? 0));
            return;
        }

        searched = text;
        rows.Clear();
        Show(resultPanel);
        request.Run(new PlayerSearchTask(text, this), searchButton, loadingSwirl, RefreshButtons, _ => RefreshButtons());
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
        foreach (SceneObject one in (SceneObject[])[resultsPanel.Object, resultPanel, errorText.Object])
            one.SetActive(one == content);
    }

    private void OnBackClick() => MessageRoomPanel.FireConversationPanelStateEvent(
        this, new ConversationPanelStateEventArgs(ConversationPanelState.ConversationList, ConversationPanelState.Search));
}
