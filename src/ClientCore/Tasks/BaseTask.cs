namespace Solvane.ClientCore.Tasks;

/// <summary>One action of the player that the server has to know.</summary>
public abstract partial class BaseTask;
