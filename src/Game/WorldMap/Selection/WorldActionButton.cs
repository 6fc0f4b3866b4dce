namespace Solvane.Game.WorldMap;

/// <summary>Says which action a button of the map's bar stands for.</summary>
public sealed class WorldActionButton : Component
{
    [Wired] public WorldActionType actionType;

    public Button Button => field ??= Object.Get<Button>()!;
}
