namespace Solvane.Game.Chats;

/// <summary>
/// The room of private messages. It shows the list of conversations, one conversation, or the search for a player; whoever wants
/// another one fires its state event.
/// </summary>
public class MessageRoomPanel : Component
{
    [Wired] private ConversationListPanel conversationListPanel = null!;
    [Wired] private MessageConversationPanel conversationPanel = null!;

    [Wired] private MessageSearchPanel searchPanel = null!;

    /// <summary>How long a search is kept while nobody looks at it.</summary>
    [Wired] private float panelDropBackSeconds = 10;

    /// <summary>Comes with the next frame, in the order in which it was fired.</summary>
    public EventSlot<ConversationPanelStateEventArgs> ConversationPanelStateEvent { get; } = new();

    public ConversationPanelState PanelState { get; private set; }

    /// <summary>The conversation that the player reads; null when another part of the room is shown.</summary>
    public Conversation? OpenConversation => PanelState == ConversationPanelState.Conversation
        ? conversationPanel.CurrentConversation
        : null;

    private bool IsDroppedBack => PanelState is ConversationPanelState.Search or ConversationPanelState.Manage;

    private ChatPanel? Panel => Object.GetInParents<ChatPanel>();

    /// <summary>Changes what the chat shows that the source stands in, else that of the HUD; nothing outside the game scene.</summary>
    public static void FireConversationPanelStateEvent(object? source, ConversationPanelStateEventArgs args)
    {
        ChatPanel? panel = (source as Component)?.Object.GetInParents<ChatPanel>() ?? ChatUtils.Panel;
        panel?.chatPanelExpanded.messageRoomPanel?.ConversationPanelStateEvent.Post(source, args);
    }

    /// <summary>Called once, as the room may be asked for something before it is first shown.</summary>
    public void ParentAwake()
    {
        ConversationPanelStateEvent.Add(OnStateChanged);
        ShowState();
    }

    /// <summary>Leads on to the conversation that the folded chat shows, unless the player has chosen one before.</summary>
    public void OpenLatest()
    {
        if (PanelState == ConversationPanelState.ConversationList && conversationPanel.CurrentConversation == null
            && Player.GetCurrentPlayer()?.GetMostRecentConversation() is { } latest)
            FireConversationPanelStateEvent(this, new ConversationPanelOpenConversationEventArgs(new ConversationWrapper(latest)));
    }

    /// <summary>A message of the player or to them.</summary>
    public void AddMessage(Message message)
    {
        conversationPanel.AddIncomingMessage(message);
        conversationListPanel.Refresh();
    }

    public void AddIncomingConversation(Conversation conversation)
    {
        conversationPanel.AddIncomingConversation(conversation);
        conversationListPanel.Refresh();
    }

    protected override void HandleEnabled()
    {
        if (IsDroppedBack)
            Panel?.CancelDropBack();
    }

    protected override void HandleDisabled()
    {
        if (IsDroppedBack)
            Panel?.BeginConversationPanelDropBack(panelDropBackSeconds);
    }

    private void OnStateChanged(object? sender, ConversationPanelStateEventArgs args)
    {
        PanelState = args.State;
        if (args is ConversationPanelOpenConversationEventArgs { ConversationWrapper.conversation: not null } opened)
        {
            conversationPanel.Init(opened.ConversationWrapper);
            if (opened.InitialMessage is { } words)
                conversationPanel.Input?.Suggest(words);
        }

        ShowState();
        conversationPanel.Input?.RefreshLater();
    }

    /// <summary>Here nothing is shown for several conversations at once.</summary>
    protected virtual void ShowState()
    {
        conversationListPanel.Object.SetActive(PanelState == ConversationPanelState.ConversationList);
        conversationPanel.Object.SetActive(PanelState == ConversationPanelState.Conversation);
        searchPanel.Object.SetActive(PanelState == ConversationPanelState.Search);
    }
}
