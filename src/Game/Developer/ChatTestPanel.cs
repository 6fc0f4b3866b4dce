namespace Solvane.Game.Developer;

/// <summary>Opens and closes the chat of the realm, which otherwise waits for the player's level.</summary>
public sealed class ChatTestPanel : Component
{
    private void OnEnableRealmChat() => ChatUtils.Panel?.TryEnableRealmChat();

    private void OnDisableRealmChat() => ChatUtils.Panel?.DisableRealmChat();
}
