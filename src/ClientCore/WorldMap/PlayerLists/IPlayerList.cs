namespace Solvane.ClientCore.WorldMap;

/// <summary>A list that belongs to one of the players of this device.</summary>
public interface IPlayerList
{
    long GetPlayerUid();
}
