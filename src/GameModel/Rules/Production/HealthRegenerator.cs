namespace Solvane.GameModel.Rules;

/// <summary>Mends damaged things minute by minute, once they have been left in peace for a while.</summary>
public abstract class HealthRegenerator<T> : IResourceGenerator
    where T : class, IDamageable
{
    private readonly List<T> damaged = new(8);

    protected abstract int CooldownSeconds { get; }

    public void GenerateResources() => Regenerate(1);

    public void Regenerate(int numOfMinutes)
    {
        long inPeaceSince = TimerManager.GetServerTimeSeconds() - CooldownSeconds;
        foreach (T one in damaged)
        {
            if (one.LastDamagedTime < 1 || one.LastDamagedTime < inPeaceSince)
                one.Regenerate(numOfMinutes);
        }
        damaged.RemoveAll(one => !IsDamaged(one));
    }

    protected void Add(T? one)
    {
        if (one != null && IsDamaged(one) && !damaged.Contains(one))
            damaged.Add(one);
    }

    protected void Remove(Predicate<T> match) => damaged.RemoveAll(match);

    private static bool IsDamaged(T one) => one.Health < one.MaxHealth;
}
