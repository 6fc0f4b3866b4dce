namespace Solvane.GameModel.Events;

/// <summary>What is selected in the city or on the map.</summary>
public interface ICurrentSelection;
