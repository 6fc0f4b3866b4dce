/*
 * Counts the living textures of the display to check that pictures are unloaded and their room is
 * used again. The constructor writes one picture of 600 pixels a side and one of 500 before the
 * host starts on that folder. The tests show them in a scene, destroy the objects and ask for
 * unused resources to be dropped. Frames are stepped and painted by hand, and the garbage
 * collector is run where the count depends on it.
 */
using System.Runtime.CompilerServices;

namespace Solvane.Engine.Tests.Drawing;

/// <summary>Pictures that are no longer shown give their memory back.</summary>
public sealed class PictureMemoryTests : IDisposable
{
    private readonly string content = Directory.CreateTempSubdirectory().FullName;
    private readonly HeadlessHost host;

    public PictureMemoryTests()
    {
        Directory.CreateDirectory(Path.Combine(content, "sprites"));
        Write("large", 600);
        Write("small", 500);
        host = HeadlessHost.Start(content: content);
        new SceneObject("camera").Add<Camera>();
    }

    public void Dispose()
    {
        host.Dispose();
        Directory.Delete(content, true);
    }

    [Fact]
    public void Large_pictures_stay_while_a_scene_has_them_and_are_read_again_when_they_come_back()
    {
        // This variable is held throughout the test, so being unloaded depends on use in a scene
        // and not on references from code.
        var sprite = Resources.Load<Sprite>("large")!;
        var hidden = Show("large");
        var before = host.Platform.Display.Living;
        // A hidden object still counts as a user of its picture.
        hidden.SetActive(false);
        Resources.UnloadUnused();
        Assert.False(sprite.IsMissing);

        SceneObject.Destroy(hidden);
        Step();
        Resources.UnloadUnused();
        Assert.True(sprite.IsMissing);
        Until(() => host.Platform.Display.Living == before - 1);

        Show("large");
        Assert.Equal(before, host.Platform.Display.Living);
    }

    [Fact]
    public void Small_pictures_leave_their_room_to_others()
    {
        ShowAndForget("small");
        var pages = host.Platform.Display.Living;
        // 40 pictures of 500 by 500 are 10 million pixels, so without reuse more pages would be
        // needed.
        for (var i = 0; i < 40; i++)
        {
            ShowAndForget("small");
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }

        Assert.Equal(pages, host.Platform.Display.Living);
    }

    // Apart, so that no variable keeps the picture alive.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private void ShowAndForget(string name)
    {
        SceneObject.Destroy(Show(name));
        Step();
        Resources.Release(Resources.Load<Sprite>(name)!);
    }

    private SceneObject Show(string name)
    {
        var shown = new SceneObject(name).Add<SpriteRenderer>();
        shown.Sprite = Resources.Load<Sprite>(name);
        Step();
        return shown.Object;
    }

    private void Step()
    {
        // The host's step comes first, and the painter then runs the frame.
        host.Step();
        Painter.RunFrame();
    }

    private void Until(Func<bool> isDone)
    {
        for (var i = 0; i < 100 && !isDone(); i++)
        {
            Resources.UnloadUnused();
            GC.Collect();
            GC.WaitForPendingFinalizers();
            Step();
        }
        // Asked once more, so that a condition not met within 100 rounds fails the test instead of
        // hanging it.
        Assert.True(isDone());
    }

    private void Write(string name, int side)
    {
        using var bitmap = new SkiaSharp.SKBitmap(side, side);
        using var data = bitmap.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(Path.Combine(content, "sprites", name + ".png"), data.ToArray());
    }
}
