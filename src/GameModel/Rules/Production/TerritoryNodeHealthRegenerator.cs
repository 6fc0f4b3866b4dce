namespace Solvane.GameModel.Rules;

/// <summary>Mends the territory nodes of the player's alliance.</summary>
public sealed class TerritoryNodeHealthRegenerator : HealthRegenerator<TerritoryNode>
{
    protected override int CooldownSeconds => TerritoryNode.GetTerritoryNodeRegenCooldownSeconds();

    public void Init(Player? player)
    {
        if (player?.Controller == null)
        {
            LogUtils.LogError("Player not present when attempting to initialise node health generator");
            return;
        }
        CorePlayerEvents.Get()?.TerritoryNodeEvent.Add(OnTerritoryNodeEvent);
        if (player.HasAlliance())
            player.RetrieveAlliance()?.nodes.ForEach(Add);
    }

    private void OnTerritoryNodeEvent(object? sender, TerritoryNodeEventArgs args)
    {
        if (args.eventType is TerritoryNodeEventType.NodeBuilt or TerritoryNodeEventType.NodeDamaged)
            Add(args.node);
        // The event that tells of the end names the tile, not the node.
        else if (args.eventType is TerritoryNodeEventType.NodeDemolishComplete or TerritoryNodeEventType.NodeDestroyed)
            Remove(node => node == args.node || (args.node == null && node.X == args.x && node.Y == args.y));
    }
}
