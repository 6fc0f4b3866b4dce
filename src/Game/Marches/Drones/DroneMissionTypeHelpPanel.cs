namespace Solvane.Game.Marches;

/// <summary>Explains what drones can be sent for.</summary>
public sealed class DroneMissionTypeHelpPanel : WindowPanel
{
    public override bool BlockInput => true;
}
