namespace Solvane.GameModel.Tutorials;

/// <summary>Something that a tutorial waits for before it begins.</summary>
public interface IClientTutorialPrerequisite
{
    bool CheckPrerequisiteMet();
}
