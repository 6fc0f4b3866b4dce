namespace Solvane.Game.WorldMap;

/// <summary>Says which action a button of the map's bar stands for.</summary>
public sealed class WorldActionButton : Component
{
    [Wired] public WorldActionType actionType;
    [Wired] public Image? buttonIcon;

    public Button Button => field ??= Object.Get<Button>()!;

    protected override void HandleCreated()
    {
        if (buttonIcon == null)
            LogUtils.LogWarning($"Button icon is not set: {actionType}");
    }
}
