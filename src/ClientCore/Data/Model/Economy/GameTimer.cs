namespace Solvane.ClientCore.Data;

/// <summary>A countdown of the game by server time.</summary>
public abstract partial class GameTimer;
