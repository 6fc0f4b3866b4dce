using System.Runtime.CompilerServices;

namespace Solvane.LocalServer.World;

/// <content>Private conversations: they are kept one by one, too, and few visits change any.</content>
public sealed partial class ServedPlayer
{
    /// <summary>What the store has of them: for each a number that changes with whatever is said or read.</summary>
    private readonly Dictionary<Conversation, long> keptConversations = [];

    /// <summary>Keeps those that the visit has begun or changed, and forgets those that the player has thrown away.</summary>
    /// <returns>Whether there were any.</returns>
    internal bool KeepConversations(StoreChange store)
    {
        bool hasChanged = false;
        // Whoever has written meanwhile begins a new one, which comes behind all others.
        foreach (Conversation gone in keptConversations.Keys.Except(Player.conversations).ToArray())
        {
            store.Conversations.Delete(Player.UniqueId, gone.Target);
            hasChanged = keptConversations.Remove(gone);
        }

        foreach (Conversation one in Player.conversations)
        {
            long state = Mix(one);
            if (keptConversations.TryGetValue(one, out long kept) && kept == state)
                continue;
            store.Conversations.Write(Player.UniqueId, one.Target, design.Writer.Write(one).ToJson());
            keptConversations[one] = state;
            hasChanged = true;
        }

        return hasChanged;
    }

    /// <summary>Brings the player's conversations to life, as the store has them.</summary>
    /// <param name="store">Keeps them.</param>
    /// <param name="before">The same player until an order was refused. To read years of letters anew takes longer than the rest.</param>
    internal void ReadConversations(StoreChange store, ServedPlayer? before)
    {
        using ServedGame game = Enter();
        foreach (Conversation one in before?.FindKeptConversations() ?? store.Conversations.Read(Player.UniqueId).Select(Parse))
        {
            Player.conversations.Add(one);
            keptConversations[one] = Mix(one);
        }
    }

    private static Conversation Parse((long Partner, string Json) kept) =>
        (Conversation)MoldManager.Get()!.MergeWithMold<ConversationMold>(JsonData.Parse(kept.Json))!;

    private static long Mix(Conversation conversation)
    {
        long mix = HashCode.Combine(conversation.CreatedTime,
            conversation.TargetName, conversation.TargetIcon, conversation.TargetVipLevel, conversation.messages.Count);
        foreach (Message message in conversation.messages)
        {
            // In the same second, one may have taken the place of another.
            int identity = RuntimeHelpers.GetHashCode(message);
            mix = unchecked((mix * 1_000_000_007) + (message.Read ? identity : -identity));
        }

        return mix;
    }

    /// <summary>All of them; null if a visit that was taken back has changed some.</summary>
    private List<Conversation>? FindKeptConversations() =>
        keptConversations.Count == Player.conversations.Count
        && Player.conversations.TrueForAll(one => keptConversations.TryGetValue(one, out long kept) && kept == Mix(one))
            ? Player.conversations
            : null;
}
