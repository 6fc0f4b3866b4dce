namespace Solvane.Game.WorldMap;

/// <summary>The mesh of a march's way, and what is needed to move the march on.</summary>
/// <param name="relativeTargetPosition">Where it leads, from its start.</param>
/// <param name="marchWidthOffset">From its middle to its side.</param>
/// <param name="numTiles">How often the picture repeats.</param>
public sealed class MarchMeshData(Vector3 relativeTargetPosition, Vector3 marchWidthOffset, float numTiles)
{
    private const int CornersOfBand = 8;

    public Mesh Mesh { get; } = new();

    /// <param name="progress">How much of the way has been travelled.</param>
    public void SetProgress(float progress)
    {
        Span<Vector3> points = stackalloc Vector3[CornersOfBand];
        Span<Vector2> uvs = stackalloc Vector2[CornersOfBand];
        WriteBand(points, uvs, progress);
        Mesh.Replace(0, points, uvs);
    }

    /// <summary>Both sides of the start, of the march twice, and of the target.</summary>
    public void WriteBand(Span<Vector3> points, Span<Vector2> uvs, float progress)
    {
        for (int i = 0; i < CornersOfBand; i++)
        {
            float share = i < 2 ? 0 : i < 6 ? progress : 1;
            bool isFirstSide = i % 2 == 0;
            points[i] = (relativeTargetPosition * share) + (isFirstSide ? marchWidthOffset : -marchWidthOffset);
            uvs[i] = new Vector2(numTiles * share, isFirstSide ? 1 : 0);
        }
    }
}
