namespace Solvane.GameModel.Session;

/// <summary>The game's special targets of marches. With one, carriers raise stats.</summary>
public interface IMarchService
{
    string GetHarvestOutpostLocationSubtype();
}
