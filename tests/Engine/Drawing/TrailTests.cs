/*
 * Checks how trails age and end, and how lines in the world mix with the graphics of a canvas. The
 * trail tests move an object a little each frame and then let it rest, so what remains depends on
 * time alone. The canvas tests compare the order of textures at the display, and positions in
 * pixels computed by a view that the test starts itself.
 */
namespace Solvane.Engine.Tests;

public sealed class TrailTests : IDisposable
{
    private readonly Stage stage = new(1000, 1000);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_trail_lives_as_long_as_told_and_takes_no_memory_while_it_is_drawn()
    {
        stage.Camera.Size = 500;
        var missile = new SceneObject("missile").Add<TrailRenderer>();
        missile.Time = 0.5f;
        for (var i = 0; i < 300; i++)
        {
            missile.Transform.Position += new Vector3(1.5f, 0, 0);
            stage.Host.Step();
        }
        // A point for each of the last 30 frames and one at the object, four corners each.
        Assert.InRange(EngineStats.Last.Vertices, 120, 128);
        Assert.Equal(0, EngineStats.Last.AllocatedBytes);

        // The object rests for longer than the 0.5 seconds a point lives, so nothing is left
        // although the trail still emits.
        stage.Host.Run(0.6f);
        Assert.Equal(0, EngineStats.Last.Vertices);
    }

    [Fact]
    public void A_trail_that_is_switched_off_runs_out_and_leaves()
    {
        var missile = new SceneObject("missile").Add<TrailRenderer>();
        for (var i = 0; i < 30; i++)
        {
            missile.Transform.Position += new Vector3(1.5f, 0, 0);
            stage.Host.Step();
        }

        missile.Emit = false;
        stage.Host.Run(0.6f);
        // The trail outlives the switch by more than 0.6 seconds and is gone after 1.2. It removes
        // itself alone, not the object that carries it.
        Assert.False(missile.IsDestroyed);
        stage.Host.Run(0.6f);
        Assert.True(missile.IsDestroyed);
        Assert.False(missile.Object.IsDestroyed);
    }

    [Fact]
    public void What_stands_on_a_canvas_is_drawn_between_its_neighbours()
    {
        Texture Of(int id) => new(id, 64, 64);
        // The ids tell the draws apart. Creation under the same canvas sets the order, so the line
        // has to come out between the two images.
        stage.Put<RawImage>().Texture = Of(101);
        var line = new SceneObject("line", stage.Canvas.Transform).Add<LineRenderer>();
        (line.Points, line.StartWidth) = ([new(-40, 0, 0), new(40, 0, 0)], 10);
        var material = new Material(Shader.Standard);
        material.SetTexture(Material.MainTexture, Of(102));
        line.SharedMaterials = [material];
        stage.Put<RawImage>().Texture = Of(103);
        stage.Host.Step();
        Painter.RunFrame();
        Assert.Equal([101, 102, 103], stage.Host.Platform.Display.Draws.Select(d => d.Texture));
    }

    /// <summary>Also when it follows a camera, which may be anywhere and see any part of the world.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_canvas_over_all_cameras_shows_lines_and_particles_in_their_places(bool doesFollow)
    {
        (stage.Canvas.Camera, stage.Camera.IsView, stage.Camera.Size) = (null, doesFollow, 20);
        stage.Camera.Transform.Position = new Vector3(700, 40, -90);
        var line = stage.Put<LineRenderer>(x: 300, y: 50);
        stage.Host.Step();

        var batcher = new Batcher();
        batcher.Begin(stage.Host.Platform.Display, 0, new Vector2(960, 540), null);
        var view = new WorldView(batcher);
        view.Start(stage.Canvas);
        var seen = Vector3.Transform(line.Transform.Position, view.ToPixels);
        var scale = new Vector2(960, 540) / stage.Canvas.Size;
        // 480 and 270 are the middle of a 960 x 540 picture, from which the line stands 300 and 50
        // canvas units away.
        Assert.Equal(480 + (300 * scale.X), seen.X, 0.01f);
        Assert.Equal(270 + (50 * scale.Y), seen.Y, 0.01f);
        // The world matrix gives the length of one canvas unit in the world, and times the pixels
        // per unit it must equal the canvas scale.
        Assert.Equal(scale.X, view.PixelsPerUnit * Vector3.TransformNormal(Vector3.UnitX, line.Transform.WorldMatrix).Length(), 0.0001f);
    }
}
