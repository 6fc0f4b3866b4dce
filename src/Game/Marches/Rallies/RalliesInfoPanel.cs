namespace Solvane.Game.Marches;

/// <summary>How rallies work.</summary>
public sealed class RalliesInfoPanel : WindowPanel;
