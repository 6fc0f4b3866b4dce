namespace Solvane.GameModel.Rules;

/// <summary>Mends damaged things of the player minute by minute, once they have been left in peace for a while.</summary>
public abstract class HealthRegenerator<T> : IResourceGenerator
    where T : class, IDamageable
{
    protected abstract int CooldownSeconds { get; }

    /// <summary>All that the player has of this kind, damaged or whole.</summary>
    protected abstract IEnumerable<T> Find(Player player);

    public void GenerateResources() => Regenerate(1);

    public void Regenerate(int numOfMinutes)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        long inPeaceSince = TimerManager.GetServerTimeSeconds() - CooldownSeconds;
        foreach (T one in Find(player))
        {
            if (one.LastDamagedTime < 1 || one.LastDamagedTime < inPeaceSince)
                one.Regenerate(numOfMinutes);
        }
    }
}
