namespace Solvane.GameModel.Data;

/// <summary>A private conversation in the chat lists; the server does not know a new one yet.</summary>
public sealed record ConversationWrapper(Conversation conversation, bool isNewConversation = false);
