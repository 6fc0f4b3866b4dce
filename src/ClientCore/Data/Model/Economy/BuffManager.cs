namespace Solvane.ClientCore.Data;

/// <summary>A player's buffs.</summary>
public partial class BuffManager
{
    private readonly List<Buff> buffs = [];

    /// <summary>The sender is the buff.</summary>
    public EventSlot<BuffEventArgs> BuffEvent { get; } = new();

    public void AddBuffs(BuffMold[]? molds) => GameData.CopyArrayToList(molds, buffs);

    /// <summary>Starts the timers of the buffs that came with the player.</summary>
    public void Init() => throw new NotImplementedException();

    public void PurgeInactiveBuffs() => throw new NotImplementedException();

    public List<Buff> GetBuffs() => [.. buffs];

    public List<Buff> GetValidBuffsBySource(BuffSourceType source) => throw new NotImplementedException();

    public List<Buff> GetValidItemBuffs() => GetValidBuffsBySource(BuffSourceType.Item);

    public Buff? GetMatchingBuff(Buff buff) => throw new NotImplementedException();

    public Buff? GetMatchingBuff(BuffMold buff) => throw new NotImplementedException();

    /// <summary>Starts the buff, or lets the same one that is running last longer.</summary>
    public void AddBuff(Buff buff, int quantity) => throw new NotImplementedException();

    /// <inheritdoc cref="AddBuff(Buff, int)"/>
    public void AddBuff(BuffMold buff, int quantity) => throw new NotImplementedException();

    public bool RemoveBuff(Buff buff) => throw new NotImplementedException();

    public bool RemoveBuff(string buffSubtype, BuffSourceType buffSource) => throw new NotImplementedException();

    /// <summary>Adds to the stat what the buffs give that run this many seconds from now.</summary>
    public void ApplyRelativeBuffs(Stat stat, long offset) => throw new NotImplementedException();

    public void QueryBuffs(IStatQuery query, long offset) => throw new NotImplementedException();
}
