namespace Solvane.GameModel.Data;

/// <summary>The item that the execution of an imprisoned hero yielded.</summary>
public sealed record HeroExecuteReward(long quantity, string subtype);
