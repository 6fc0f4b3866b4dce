namespace Solvane.GameModel.Rules;

/// <summary>Mends the territory nodes of the player's alliance.</summary>
public sealed class TerritoryNodeHealthRegenerator : HealthRegenerator<TerritoryNode>
{
    protected override int CooldownSeconds => TerritoryNode.GetTerritoryNodeRegenCooldownSeconds();

    protected override IEnumerable<TerritoryNode> Find(Player player) => player.NetworkAlliance?.nodes ?? [];
}
