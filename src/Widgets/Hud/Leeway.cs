namespace Solvane.Widgets;

/// <summary>How far a sign may move to make room, in shares of its size. A way that may be longer is taken more readily.</summary>
public readonly record struct Leeway(float Aside, float Up, float Down);
