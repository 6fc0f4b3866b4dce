namespace Solvane.Widgets;

/// <summary>What has become of a rally's target while it gathers, so that nobody will leave.</summary>
public enum RallyTargetLoss
{
    None,
    Gone,
    Beaten,
    Befriended,
}
