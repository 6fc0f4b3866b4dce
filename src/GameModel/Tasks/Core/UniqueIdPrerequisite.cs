namespace Solvane.GameModel.Tasks;

/// <summary>Holds a command back until the server has numbered what it speaks of, and then writes the id into it.</summary>
public sealed class UniqueIdPrerequisite : IPrerequisite
{
    private readonly NetCommand command;
    private readonly UniqueIdObject uniqueId;
    private EventHandler? prerequisiteMet;

    public UniqueIdPrerequisite(NetCommand command, UniqueIdObject uniqueId)
    {
        (this.command, this.uniqueId) = (command, uniqueId);
        uniqueId.UniqueIdEvent += OnUniqueIdSet;
    }

    /// <summary>The id will never come.</summary>
    public bool IsHopeless => uniqueId.IsRefused;

    public bool IsMet() => uniqueId.HasUniqueId();

    public void AddListener(EventHandler listener) => prerequisiteMet += listener;

    public void RemoveListener(EventHandler listener) => prerequisiteMet -= listener;

    private void OnUniqueIdSet()
    {
        command.Params = command.Params.Replace(Uri.EscapeDataString(UniqueIdObject.UniqueIdTag), uniqueId.GetUniqueIdString());
        MessageQueue.Invoke(prerequisiteMet);
    }
}
