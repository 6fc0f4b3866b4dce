namespace Solvane.Game.Chats;

/// <summary>Asks before many conversations are deleted at once, and wants a box to be ticked first.</summary>
public sealed class MobileDeleteMessagesPanel : DeleteMessagesPanel
{
    [Wired] private Toggle checkbox = null!;

    public override void Init(int numConversations)
    {
        base.Init(numConversations);
        checkbox.SetSilently(false);
        deleteButton.Interactable = false;
    }

    private void OnCheckboxChanged(bool isTicked) => deleteButton.Interactable = isTicked;
}
