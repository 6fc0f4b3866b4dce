namespace Solvane.Widgets;

/// <summary>What is explained to players who meet it for the first time, and by whom it is met.</summary>
public enum ExplainedFeature
{
    Vip,
    WorldMap,
}
