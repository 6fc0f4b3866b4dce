/*
 * Feeds unreadable files and throwing callbacks to the engine, then checks the host's error list
 * and the counters of the last frame. xUnit builds a new instance for each test, so the stage and
 * the temporary folder are not shared between tests. A test writes its files before it reads a
 * sprite, and the nested classes at the end throw on purpose while they are drawn.
 */
namespace Solvane.Engine.Tests;

/// <summary>Broken content and callbacks cost a line in the log and their own picture, never the frame.</summary>
public sealed class FaultTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void A_broken_picture_and_a_missing_one_leave_a_grey_place()
    {
        File.WriteAllText(Path.Combine(folder, "broken.png"), "no picture");
        // The name 'brokn' fits no file, which makes a third fault. Its column is 18 because the
        // root tag takes 9 characters and the start of the next tag, with its space, 8 more.
        File.WriteAllText(Path.Combine(folder, "sprites.xml"), "<Sprites><Sprite name='brokn' border='1,2'/></Sprites>");
        foreach (var name in new[] { "broken", "gone" })
            stage.Put<Image>().Sprite = SpriteFiles.Read(name, Path.Combine(folder, name + ".png"));
        stage.Host.Run(0.1f);
        // Sorted, so that the order in which the faults were logged does not matter.
        Assert.Collection(
            stage.Host.Errors.Order(),
            e => Assert.Contains("broken.png is no picture", e),
            e => Assert.Contains("gone.png cannot be read", e),
            e => Assert.Contains("sprites.xml(1,18): There is no picture 'brokn' (broken?)", e));
        Assert.Equal(1, EngineStats.Last.Draws);
    }

    [Fact]
    public void A_picture_that_is_still_read_when_the_program_ends_does_no_harm()
    {
        string file = Path.Combine(folder, "late.png");
        using (var pixels = new Pixels(8, 4))
            pixels.Save(file);
        // The host goes before the pictures are read, so both reads must manage without it.
        stage.Host.Dispose();
        using var late = SpriteAtlas.Read(file);
        Assert.Equal((8, 4), (late.Width, late.Height));
        using var missing = SpriteAtlas.Read(Path.Combine(folder, "gone.png"));
        Assert.Equal((1, 1), (missing.Width, missing.Height));
    }

    [Fact]
    public void Whoever_waits_for_a_picture_hears_of_it_even_if_reading_fails()
    {
        var heard = 0;
        // A null character makes .NET's file calls throw ArgumentException instead of an
        // IOException, so catching only the latter would lose the callback.
        new Sprite("odd", "no\0path").ReadAhead(() => heard++);
        stage.Host.Until(() => heard > 0);
        Assert.Contains("cannot be read", Assert.Single(stage.Host.Errors));
    }

    [Fact]
    public void What_throws_while_it_is_drawn_is_switched_off_and_the_rest_is_drawn()
    {
        stage.Put<Torn>();
        stage.Put<Image>(300);
        var effect = stage.Camera.Object.Add<TornEffect>();
        stage.Host.Run(0.1f);
        // Several frames run in 0.1 seconds, yet there are two errors, one for each thrower:
        // neither is called again after its first fault.
        Assert.Equal(2, stage.Host.Errors.Count);
        Assert.False(effect.Enabled);
        Assert.Equal(1, EngineStats.Last.Draws);
    }

    [Fact]
    public void A_picture_without_room_for_its_caption_shows_it_once_there_is()
    {
        var image = stage.Put<Image>(height: -10);
        image.Caption = "5m";
        stage.Host.Step();
        // Still enabled means that the negative height threw nothing, and 0 uploads that no
        // caption was prepared.
        Assert.Equal((true, 0), (image.Enabled, EngineStats.Uploads));

        image.UIRect!.SizeDelta = new Vector2(100);
        stage.Host.Step();
        Assert.Equal(1, EngineStats.Uploads);
    }

    private sealed class Torn : MeshGraphic
    {
        protected override void Build(VertexBuilder into) => throw new InvalidOperationException("torn");
    }

    private sealed class TornEffect : ImageEffect
    {
        protected override void Apply(Texture source, RenderTarget target) => throw new InvalidOperationException("torn");
    }
}
