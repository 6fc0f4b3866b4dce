namespace Solvane.Widgets;

/// <summary>A window about a battle. While it is open, the base keeps quiet.</summary>
public interface IBattleWindow;
