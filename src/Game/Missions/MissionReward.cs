namespace Solvane.Game.Missions;

/// <summary>One thing that a mission brings.</summary>
/// <param name="Sprite">Its picture.</param>
/// <param name="Amount">How much, in few letters.</param>
/// <param name="Text">What it is, and how much.</param>
/// <param name="Details">Opens what there is to say about it; null when there is nothing.</param>
public readonly record struct MissionReward(string Sprite, string Amount, string Text, Action? Details);
