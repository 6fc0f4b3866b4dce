namespace Solvane.ClientCore.UI;

/// <summary>What is selected in the city or on the map.</summary>
public interface ICurrentSelection;
