namespace Solvane.GameModel.Data;

/// <summary>Something on the map that battles wear down and that mends itself with time.</summary>
public interface IDamageable
{
    /// <summary>The server second of the last damage; below 1 for none.</summary>
    long LastDamagedTime { get; }

    void Regenerate(int minutes);
}
