namespace Solvane.Game.WorldMap;

/// <content>The way of a march: a band that is divided where the march is, a mark on its target, and arrows.</content>
public static partial class MeshUtils
{
    private const float ArrowHeight = 1;
    private const int CornersOfPath = 12;

    private static readonly ushort[][] pathTriangles = [[0, 2, 1, 1, 2, 3], [4, 6, 5, 5, 6, 7], [8, 9, 10, 8, 10, 11]];

    /// <summary>The parts are what has been travelled, what remains, the mark on the target, and the arrows.</summary>
    /// <param name="relativeTargetPosition">Where it leads, from its start.</param>
    /// <param name="progress">How much of it has been travelled.</param>
    /// <param name="elementWidth">The width, and the length after which the picture repeats.</param>
    /// <param name="arrowDistance">From one arrow to the next.</param>
    /// <param name="arrowWidth">Half the size of an arrow.</param>
    public static MarchMeshData GenerateMarchPath(
        Vector3 relativeTargetPosition, float progress, float elementWidth, float arrowDistance, float arrowWidth)
    {
        Vector3 direction = Normalise(relativeTargetPosition);
        var side = new Vector3(-direction.Z, 0, direction.X);
        var data = new MarchMeshData(relativeTargetPosition, side * elementWidth / 2, relativeTargetPosition.Length() / elementWidth);
        int arrows = Math.Max((int)MathF.Round(relativeTargetPosition.Length() / arrowDistance) - 1, 0);
        var points = new Vector3[CornersOfPath + (arrows * 4)];
        var uvs = new Vector2[points.Length];
        data.WriteBand(points, uvs, progress);
        ReadOnlySpan<Vector3> mark =
            [new(-2 * elementWidth, 0, 0), new(0, 0, elementWidth), new(2 * elementWidth, 0, 0), new(0, 0, -elementWidth)];
        ReadOnlySpan<Vector2> corners = [new(0, 0), new(0, 1), new(1, 1), new(1, 0)];
        for (int i = 0; i < mark.Length; i++)
            (points[8 + i], uvs[8 + i]) = (relativeTargetPosition + mark[i], corners[i]);

        var triangles = new List<ushort>(arrows * 6);
        (Vector3 across, Vector3 along) = (side * arrowWidth, direction * arrowWidth);
        for (int arrow = 1; arrow <= arrows; arrow++)
        {
            int first = CornersOfPath + ((arrow - 1) * 4);
            Vector3 middle = (direction * (arrow * arrowDistance)) + new Vector3(0, ArrowHeight, 0);
            (points[first], points[first + 1]) = (middle + across - along, middle - across - along);
            (points[first + 2], points[first + 3]) = (middle - across + along, middle + across + along);
            corners.CopyTo(uvs.AsSpan(first));
            foreach (int corner in (ReadOnlySpan<int>)[0, 2, 1, 0, 3, 2])
                triangles.Add((ushort)(first + corner));
        }

        data.Mesh.Set(points, uvs);
        for (int part = 0; part < pathTriangles.Length; part++)
            data.Mesh.SetPart(part, pathTriangles[part]);
        data.Mesh.SetPart(pathTriangles.Length, triangles.ToArray());
        return data;
    }

    private static Vector3 Normalise(Vector3 vector) => vector.Length() <= 0.00001f ? Vector3.Zero : Vector3.Normalize(vector);
}
