/*
 * Builds a coloured hexagon for the canvas once at creation, and lets OnGrow switch the height of
 * a line so that the frame around it has to follow.
 */
namespace Solvane.Game.Gallery;

/// <summary>Panels to drag, a mesh on a canvas, and a frame that grows with its lines.</summary>
public sealed class GalleryDesk : Component
{
    private const int Corners = 6;

    [Wired] private UIMeshRenderer crystal = null!;
    [Wired] private ResizeLayoutFitter box = null!;

    protected override void HandleCreated()
    {
        // The extra point at index 6 stays at the origin and is the white centre that all six
        // triangles share.
        var points = new Vector3[Corners + 1];
        var colours = new Colour[Corners + 1];
        var triangles = new ushort[Corners * 3];
        colours[Corners] = Colour.White;
        // Each step adds one corner and the triangle of centre, next corner and this corner. The
        // remainder closes the ring: for i = 5 the triangle is 6, 0, 5.
        for (int i = 0; i < Corners; i++)
        {
            (float y, float x) = MathF.SinCos(i * MathF.Tau / Corners);
            points[i] = new Vector3(x, y, 0);
            colours[i] = Colour.FromBytes(0x50, (byte)(0xD8 - (i * 24)), 0xFF);
            (triangles[i * 3], triangles[(i * 3) + 1], triangles[(i * 3) + 2]) = (Corners, (ushort)((i + 1) % Corners), (ushort)i);
        }

        var mesh = new Mesh();
        mesh.Set(points, colours: colours);
        mesh.SetPart(0, triangles);
        crystal.Mesh = mesh;
    }

    private void OnGrow()
    {
        LayoutElement line = box.Object.GetInChildren<ResizeLayoutElement>()!.Object.Get<LayoutElement>()!;
        // Toggles between two heights: 64 or less becomes 128, anything more returns to 64.
        line.PreferredHeight = line.PreferredHeight > 64 ? 64 : 128;
    }
}
