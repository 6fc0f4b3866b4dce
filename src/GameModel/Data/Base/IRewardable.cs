namespace Solvane.GameModel.Data;

/// <summary>Anything that can be one line of a reward.</summary>
public interface IRewardable : INameable, IQuantifiable, IJsonDocument;
