namespace Solvane.Game.CityScene;

/// <summary>Keeps to a part of a structure that lies elsewhere at each of its stages, such as the top of a chimney.</summary>
public sealed class GrowsWithStructure : Component
{
    /// <summary>How far it moves from one stage to the next.</summary>
    [Wired] private Vector3 perStage;

    protected override void HandleCreated()
    {
        if (Object.GetInParents<StructureInstance>()?.GetStructure() is { } structure)
            Transform.LocalPosition += perStage * (StructurePictures.StageOf(structure.Level) - 1);
    }
}
