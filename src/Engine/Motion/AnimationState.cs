namespace Solvane.Engine;

/// <summary>The state an animator is in.</summary>
/// <param name="Length">Seconds of its clip.</param>
public readonly record struct AnimationState(string Name, string Tag, float Length);
