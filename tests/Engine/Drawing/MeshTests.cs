/*
 * Counts draws, uploads and vertices to check when a mesh is kept on the card, painted into a
 * picture or merged with others. The constructor gives one renderer three material slots, the
 * middle one empty, and the tests fill the shared mesh with vertices and parts. Counters describe
 * the last frame, so a step must come between a change and its check.
 */
namespace Solvane.Engine.Tests;

public sealed class MeshTests : IDisposable
{
    private readonly Stage stage = new(1000, 1000);
    private readonly Mesh mesh = new();
    private readonly MeshRenderer renderer = new SceneObject("mesh").Add<MeshRenderer>();

    public MeshTests()
    {
        stage.Camera.Size = 500;
        renderer.Mesh = mesh;
        // Slot n serves part n, so part 1 has triangles in the first two tests but is not drawn.
        renderer.SharedMaterials = [new Material(Shader.Standard), null!, new Material(Shader.Standard)];
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Large_meshes_stay_on_the_card_and_parts_without_material_or_triangles_are_not_drawn()
    {
        mesh.Set(new Vector3[1000]);
        mesh.Replace(0, [new(-50, -50, 0), new(-50, 50, 0), new(50, 50, 0)]);
        foreach (var part in new[] { 0, 1 })
            mesh.SetPart(part, [0, 1, 2]);
        mesh.SetPart(2, []);
        stage.Host.Step();
        // Part 1 lacks a material and part 2 has no triangles, which leaves one draw.
        Assert.Equal((1, 1), (EngineStats.Last.Draws, EngineStats.Last.Uploads));
        stage.Host.Step();
        Assert.Equal((1, 0), (EngineStats.Last.Draws, EngineStats.Last.Uploads));
        // Moving a single vertex makes the copy on the card stale and costs one upload.
        mesh.Replace(2, [new(80, 80, 0)]);
        stage.Host.Step();
        Assert.Equal(1, EngineStats.Last.Uploads);

        // The view reaches 500 units to either side, so 2000 is well outside.
        renderer.Transform.Position = new Vector3(2000, 0, 0);
        stage.Host.Step();
        Assert.Equal(0, EngineStats.Last.Draws);
    }

    [Fact]
    public void Ground_that_is_the_same_as_before_is_drawn_from_a_picture()
    {
        mesh.Set(new Vector3[3000]);
        mesh.Replace(0, [new(-50, -50, 0), new(-50, 50, 0), new(50, 50, 0)]);
        foreach (var part in new[] { 0, 1, 2 })
            mesh.SetPart(part, [0, 1, 2]);
        stage.Host.Step();
        // Two parts have a material. The next frame draws them into the picture, and then the picture.
        AssertDraws(2, 3, 1);
        // Each change must make the stored picture stale, and the count then runs through 2, 3, 1
        // again. The two material changes do not pass through the renderer's own setter, so they
        // have to be noticed while drawing.
        Action[] changes =
        [
            () => mesh.Replace(2, [new(80, 80, 0)]),
            () => renderer.SharedMaterials[2].SetFloat("_Val", 0.5f),
            () => renderer.SharedMaterials[0] = new Material(Shader.Standard),
            () => renderer.Transform.Position = new Vector3(20, 0, 0),
            () => stage.Camera.Size = 400,
            () => Application.AnisotropicFiltering = true,
        ];
        foreach (var change in changes)
        {
            change();
            stage.Host.Step();
            AssertDraws(2, 3, 1);
        }

        void AssertDraws(params int[] frames)
        {
            foreach (var draws in frames)
            {
                Assert.Equal(draws, EngineStats.Last.Draws);
                // Steps after the check, so the caller must already have run the frame that the
                // first number belongs to.
                stage.Host.Step();
            }
        }
    }

    [Fact]
    public void Small_meshes_share_a_draw()
    {
        mesh.Set([new(-50, -50, 0), new(-50, 50, 0), new(50, 50, 0)], colours: [Colour.White, Colour.Black, Colour.White]);
        mesh.SetPart(0, [0, 1, 2]);
        for (var i = 0; i < 10; i++)
            SceneObject.Clone(renderer).Mesh = mesh;
        stage.Host.Step();
        // The first renderer and its 10 copies make 11 triangles, or 33 vertices.
        Assert.Equal((1, 33), (EngineStats.Last.Draws, EngineStats.Last.Vertices));
        Assert.Throws<ArgumentException>(() => mesh.Set(new Vector3[2], new Vector2[3]));
    }
}
