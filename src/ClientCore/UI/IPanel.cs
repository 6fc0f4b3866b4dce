namespace Solvane.ClientCore.UI;

/// <summary>What the window stack needs of a window.</summary>
public interface IPanel;
