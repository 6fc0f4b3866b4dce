/*
 * Changes a node's health through AdjustHealth, which keeps it between 0 and MaxHealth and
 * announces the change; Regenerate uses it for healing over time.
 */
namespace Solvane.GameModel.Data;

/// <content>What battles take from the node and time gives back.</content>
public partial class TerritoryNode : IDamageable
{
    public static int GetNodeRegenRate() => ServerConfigKeys.TerritoryNodeRegenRate.Value;

    /// <summary>
    /// The setting is in minutes: 5 gives 300 seconds.
    /// </summary>
    public static int GetTerritoryNodeRegenCooldownSeconds() =>
        ServerConfigKeys.TerritoryNodeRegenCooldown.Value * CommonTimeUtils.SecondsPerMinute;

    public void AdjustHealth(int healthAdjustment)
    {
        if (healthAdjustment == 0)
            return;
        // With a maximum of 100, 90 plus 20 gives 100, and 10 minus 30 gives 0.
        Health = healthAdjustment > 0 ? Math.Min(Health + healthAdjustment, MaxHealth) : Math.Max(Health + healthAdjustment, 0);
        if (healthAdjustment < 0)
            LastDamagedTime = TimerManager.GetServerTimeSeconds();
        TerritoryNodeEventType type = healthAdjustment < 0 ? TerritoryNodeEventType.NodeDamaged : TerritoryNodeEventType.NodeHealed;
        SharedPlayerUtils.Raise(hub => hub.InvokeTerritoryNodeEvent(new TerritoryNodeEventArgs(type, this)));
    }

    public void Regenerate(int numOfMinutes)
    {
        // Keeps a full node from raising a healing event.
        if (Health < MaxHealth)
            AdjustHealth(numOfMinutes * GetNodeRegenRate());
    }
}
