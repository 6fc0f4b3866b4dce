/*
 * Reports that the conversation panel goes from one state to another, with both states, so that a
 * listener can tell where the panel came from.
 */
namespace Solvane.GameModel.Events;

public enum ConversationPanelState : byte
{
    ConversationList = 0,
    Search = 1,
    Conversation = 2,
    Manage = 3,
}

public class ConversationPanelStateEventArgs(ConversationPanelState state, ConversationPanelState prevState) : EventArgs
{
    public ConversationPanelState State { get; } = state;

    public ConversationPanelState PrevState { get; } = prevState;
}

/// <summary>
/// The new state is fixed to Conversation. The previous one is taken as Search unless the caller
/// says otherwise, so opening from the list must pass ConversationList.
/// </summary>
public sealed class ConversationPanelOpenConversationEventArgs(
    ConversationWrapper conversationWrapper,
    string? initialMessage = null,
    ConversationPanelState prevState = ConversationPanelState.Search)
    : ConversationPanelStateEventArgs(ConversationPanelState.Conversation, prevState)
{
    public ConversationWrapper ConversationWrapper { get; } = conversationWrapper;

    public string? InitialMessage { get; } = initialMessage;
}
