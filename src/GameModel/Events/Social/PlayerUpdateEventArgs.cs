/*
 * Tells listeners of an update to a player, with a type for the player's relation to alliances;
 * the player may be null.
 */
namespace Solvane.GameModel.Events;

public enum PlayerUpdateEventType
{
    AllianceMember = 0,
    OtherAllianceMember = 1,
    ArbitraryPlayer = 2,
}

public sealed class PlayerUpdateEventArgs(Player? player, PlayerUpdateEventType eventType) : EventArgs
{
    public Player? Player { get; } = player;

    public PlayerUpdateEventType EventType { get; } = eventType;
}
