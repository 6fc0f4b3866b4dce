namespace Solvane.Engine;

/// <summary>Keeps at most one of its toggles on.</summary>
public sealed class ToggleGroup : Component
{
    [Wired] public bool AllowNone { get; set; }
}
