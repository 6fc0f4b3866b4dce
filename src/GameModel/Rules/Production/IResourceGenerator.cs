namespace Solvane.GameModel.Rules;

/// <summary>Does its part of each minute on the main thread.</summary>
public interface IResourceGenerator
{
    void GenerateResources();
}
