namespace Solvane.Game.Profile;

/// <summary>A window about a player. It is told of them before it is shown.</summary>
public interface IPlayerPanel
{
    void SetPlayer(Player player);
}
