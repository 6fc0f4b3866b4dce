namespace Solvane.GameModel.Data;

/// <summary>A player's buffs.</summary>
public sealed class BuffManager
{
    private readonly List<Buff> buffs = [];

    /// <summary>The sender is the buff.</summary>
    public EventSlot<BuffEventArgs> BuffEvent { get; } = new();

    /// <summary>Takes the buffs that come with the player; their timers start with <see cref="Init"/>.</summary>
    public void AddBuffs(BuffMold[]? molds)
    {
        GameData.CopyArrayToList(molds, buffs);
        PurgeInactiveBuffs();
    }

    public void Init()
    {
        // Some may have ended while the player was on the way here.
        PurgeInactiveBuffs();
        foreach (Buff buff in buffs)
            buff.RestartTimer();
    }

    public void PurgeInactiveBuffs() => buffs.RemoveAll(buff => buff.IsExpired());

    public List<Buff> GetBuffs() => [.. buffs];

    public List<Buff> GetValidBuffsBySource(BuffSourceType source) => buffs.FindAll(buff => buff.Source == source && buff.IsActive());

    public List<Buff> GetValidItemBuffs() => GetValidBuffsBySource(BuffSourceType.Item);

    /// <summary>The running buff that this one would prolong.</summary>
    public Buff? GetMatchingBuff(Buff buff) =>
        buffs.Find(one => one.subtype == buff.subtype && one.Source == buff.Source && one.Value == buff.Value
            && one.Modifier == buff.Modifier && one.Permanent == buff.Permanent && one.IsActive());

    /// <summary>Starts the buff, or lets the same one that is running last longer.</summary>
    public void AddBuff(Buff buff, int quantity)
    {
        int duration = GameMath.ToInt((long)quantity * buff.Duration);
        if (GetMatchingBuff(buff) is { } running)
        {
            if (running.Permanent)
                return;
            running.ExtendDuration(duration);
            FireBuffEvent(running, BuffEventType.AddDuration);
            return;
        }
        long expireTime = buff is { Permanent: false, ExpireTime: < 1 } ? TimerManager.GetServerTimeSeconds() + duration : buff.ExpireTime;
        Buff added = Buff.CreateBuff(buff.subtype, buff.Source, buff.Value, buff.Modifier, duration, expireTime, buff.Permanent);
        // Nothing would ever remove what comes too late.
        if (added.IsExpired())
            return;
        buffs.Add(added);
        added.RestartTimer();
        FireBuffEvent(added, BuffEventType.Add);
    }

    /// <inheritdoc cref="AddBuff(Buff, int)"/>
    public void AddBuff(BuffMold buff, int quantity) => AddBuff((Buff)buff, quantity);

    public bool RemoveBuff(Buff? buff)
    {
        if (buff == null || !buffs.Remove(buff))
            return false;
        FireBuffEvent(buff, BuffEventType.Remove);
        return true;
    }

    public bool RemoveBuff(string buffSubtype, BuffSourceType buffSource) =>
        RemoveBuff(buffs.Find(buff => buff.subtype == buffSubtype && buff.Source == buffSource));

    /// <summary>Holds from now on what another one does. What both have goes on.</summary>
    public void Follow(BuffManager known)
    {
        foreach (Buff wrong in buffs.FindAll(buff => !known.buffs.Exists(buff.IsSameAs)))
            RemoveBuff(wrong);
        foreach ((int place, Buff missing) in known.buffs.Index().Where(one => !buffs.Exists(one.Item.IsSameAs)).ToArray())
        {
            buffs.Insert(Math.Min(place, buffs.Count), missing);
            missing.RestartTimer();
            FireBuffEvent(missing, BuffEventType.Add);
        }
    }

    /// <summary>Adds to the stat what the buffs give that run this many seconds from now.</summary>
    public void ApplyRelativeBuffs(Stat stat, long offset)
    {
        long time = TimerManager.GetServerTimeSeconds() + offset;
        foreach (Buff buff in buffs)
        {
            if (buff.subtype == stat.subtype && buff.RunsAt(time))
                stat.Add(buff);
        }
    }

    public void QueryBuffs(IStatQuery query, long offset) => query.HandleBuffs(buffs, TimerManager.GetServerTimeSeconds() + offset);

    private void FireBuffEvent(Buff buff, BuffEventType eventType) => BuffEvent.Post(buff, new BuffEventArgs(buff, eventType));
}
