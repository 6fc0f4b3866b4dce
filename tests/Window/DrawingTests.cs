/*
 * Builds small scenes in a real 960 by 540 window, reads the drawn frame back and compares pixels
 * with colours that can be worked out by hand. The constructor starts the application with a
 * camera and a canvas; Put places things on that canvas, Show runs frames and reads the window,
 * and Expect looks up one point. Positions are in units of a picture 1920 wide with its origin in
 * the middle, whatever the size of the window. Other tests change the mode of the window and ask
 * Raylib or X11 what became of it. Application and platform are static or native state, so Dispose
 * must end both before the next test starts.
 */
using System.Diagnostics;
using System.Globalization;
using System.Runtime.InteropServices;
using Solvane.Engine.Platform;
using Solvane.Game.WorldMap;
using Raylib = Raylib_cs.Raylib;

namespace Solvane.Window.Tests;

/// <summary>Draws in a real window and looks at single pixels.</summary>
public sealed class DrawingTests : IClassFixture<VirtualScreen>, IDisposable
{
    /// <summary>What window managers write beside a window that they do not show.</summary>
    private const nint Iconic = 3;

    private static readonly Colour cyan = Colour.FromBytes(0x50, 0xD8, 0xFF);
    private readonly DesktopPlatform platform = new("Drawing", 960, 540);
    private readonly Camera camera;
    private readonly Canvas canvas;

    public DrawingTests(VirtualScreen screen)
    {
        // Field initialisers run before this body but after xUnit has made the fixture, so the
        // virtual screen exists when the platform is constructed.
        Assert.StartsWith(":", screen.Name);
        Application.Start(platform, Path.Combine(Repository(), "content"));
        camera = new SceneObject("Camera").Add<Camera>();
        // Many expected values contain this background, as does the 10 that the text test
        // subtracts; change them together.
        camera.Background = Colour.FromBytes(10, 20, 30);
        canvas = new SceneObject("Canvas", null, rect: true).Add<Canvas>();
        canvas.Camera = camera;
    }

    public void Dispose()
    {
        Application.End();
        platform.Dispose();
    }

    [Fact]
    public void Colours_effects_and_masks_come_out_as_told()
    {
        var plain = Put<Image>(-600, 0);
        plain.Colour = cyan.WithAlpha(0.5f);
        var enemy = Put<Image>(-300, 0);
        enemy.Sprite = new Sprite(new Texture(new Pixels(1, 1, [0x50, 0xD8, 0xFF, 0xFF])), new Rect(0, 0, 1, 1), default);
        enemy.OwnMaterial().SetFloat("_HueShift", 160);
        var grey = Put<Image>(0, 0);
        grey.Sprite = enemy.Sprite;
        grey.OwnMaterial().SetFloat("_Sat", 0);
        // The mask covers 250 to 350. Its child lies 50 to the right of the mask's middle and
        // covers 300 to 400, so it may show from 300 to 350.
        var mask = Put<Mask>(300, 0);
        Put<Image>(50, 0, under: mask);
        var glow = Put<Image>(600, 0);
        glow.Colour = new Colour(0.2f, 0.2f, 0.2f);
        glow.OwnMaterial().SetFloat("_Glow", 1);

        var picture = Show("colours");
        Expect(picture, -800, 400, 10, 20, 30);
        // Half cyan over the background: (80 + 10) / 2 = 45, (216 + 20) / 2 = 118, (255 + 30) / 2
        // = 142.
        Expect(picture, -600, 0, 45, 118, 142);
        // Cyan has a hue of about 193 degrees; 160 more is 353, a red with a trace of blue, while
        // the largest and smallest channel stay 255 and 80.
        Expect(picture, -300, 0, 255, 80, 100);
        // Grey is the weighted brightness, about 0.3 * 80 + 0.59 * 216 + 0.11 * 255 = 179, not the
        // plain mean of the channels.
        Expect(picture, 0, 0, 179, 179, 179);
        // Inside the mask but beside its child: the mask itself must not be painted. The next two
        // points lie just within and just beyond its right edge.
        Expect(picture, 280, 0, 10, 20, 30);
        Expect(picture, 345, 0, 255, 255, 255);
        Expect(picture, 355, 0, 10, 20, 30);
        // A full glow adds to what lies behind instead of covering it: 0.2 * 255 = 51 on top of
        // 10, 20 and 30.
        Expect(picture, 600, 0, 61, 71, 81);
    }

    /// <summary>The game sets its mode whenever any setting of the picture is saved.</summary>
    [Fact]
    public void The_window_stays_where_the_player_has_put_it_until_it_gets_another_size()
    {
        Raylib.SetWindowPosition(30, 40);
        // The same size again must not move the window; a new size centres it on the screen: (1920
        // - 1280) / 2 = 320 and (1080 - 720) / 2 = 180.
        platform.Display.SetMode(new DisplayMode(960, 540, false));
        Assert.Equal(new Vector2(30, 40), Raylib.GetWindowPosition());
        platform.Display.SetMode(new DisplayMode(1280, 720, false));
        Assert.Equal(new Vector2(320, 180), Raylib.GetWindowPosition());
    }

    /// <summary>As on another workspace, where the game would stand still until the player goes there.</summary>
    [Fact]
    public void A_window_that_is_out_of_sight_gets_its_new_size_at_once()
    {
        // The X11 calls need the window's id, which is found by its title; the title given to the
        // platform and this pattern must agree.
        using var search = Process.Start(new ProcessStartInfo("xdotool", "search --name ^Drawing$") { RedirectStandardOutput = true })!;
        var window = nuint.Parse(search.StandardOutput.ReadLine()!, CultureInfo.InvariantCulture);
        var screen = LinuxScreen.XOpenDisplay(0);
        var state = LinuxScreen.XInternAtom(screen, "WM_STATE", onlyIfExists: 0);
        // Xlib takes data of format 32 as an array of native longs, hence nint; the two items are
        // the state and an icon window, here none.
        _ = XChangeProperty(screen, window, state, state, 32, 0, [Iconic, 0], 2);
        // Xlib buffers requests, so without this the mode could be set before the server knows of
        // the state.
        _ = XSync(screen, discard: 0);
        var isSeen = false;
        // If SetMode waits for the window to come into sight, the timer shows it after 15 seconds,
        // so that the test fails at the assertion below instead of hanging.
        using (new Timer(_ => Show(), null, TimeSpan.FromSeconds(15), Timeout.InfiniteTimeSpan))
            platform.Display.SetMode(new DisplayMode(1280, 720, false));

        Assert.False(isSeen);
        _ = LinuxScreen.XCloseDisplay(screen);

        void Show()
        {
            isSeen = true;
            _ = XUnmapWindow(screen, window);
            _ = XMapWindow(screen, window);
            _ = XSync(screen, discard: 0);
        }
    }

    [Fact]
    public void The_full_screen_makes_room_for_the_program_that_the_player_turns_to()
    {
        platform.Display.SetMode(new DisplayMode(1920, 1080, true));
        Assert.True(platform.Display.FullScreen);
        // A topmost window would stay above the program that the player switches to.
        Assert.False(Raylib.IsWindowState(Raylib_cs.ConfigFlags.TopmostWindow));
        platform.Display.SetMode(new DisplayMode(960, 540, false));
        Assert.False(platform.Display.FullScreen);
    }

    [Theory]
    [InlineData(960, 540)]
    [InlineData(1280, 720)]
    [InlineData(1920, 1080)]
    public void Text_is_sharp_at_every_size_of_the_window(int width, int height)
    {
        platform.Display.SetMode(new DisplayMode(width, height, false));
        // The fractions put the label off the pixel grid: in a window 960 wide it is shifted by
        // 0.15 and 0.2 of a pixel.
        var label = Put<Label>(0.3f, 0.4f, 800, 100);
        (label.Text, label.FontSize, label.Alignment) = ("HLHLHLHLHL", 60, Alignment.Centre);
        var picture = Show($"text-{width}");
        // Letters of upright strokes have few grey pixels when they are painted for the size at which they show.
        var (grey, white) = (0, 0);
        for (var i = 0; i < picture.Rgba.Length; i += 4)
        {
            // Red runs from 10 on the background to 255 on a letter, which this maps to 0 to 1.
            var light = (picture.Rgba[i] - 10) / 245f;
            grey += light is > 0.15f and < 0.85f ? 1 : 0;
            white += light >= 0.85f ? 1 : 0;
        }
        // The least number of white pixels keeps an empty picture from passing.
        Assert.True(white > 300 && grey < white * 0.9f, $"{white} white and {grey} grey pixels");
    }

    [Theory]
    [InlineData(200)]
    [InlineData(8)]
    public void A_tile_of_a_shared_texture_shows_nothing_of_its_neighbours(float size)
    {
        // Eight by eight squares of 32 pixels: the one in column 3 and row 3 is red, its
        // neighbours are blue, so that any bleeding shows as blue.
        var squares = new byte[256 * 256 * 4];
        for (var i = 0; i < 256 * 256; i++)
            (squares[(i * 4) + ((i % 256) / 32 == 3 && i / 256 / 32 == 3 ? 0 : 2)], squares[(i * 4) + 3]) = (255, 255);
        var tile = Put<RawImage>(0, 0, size, size);
        (tile.Texture, tile.Part) = (Texture.FromPixels(256, 256, squares), new Rect(3 / 8f, 3 / 8f, 1 / 8f, 1 / 8f));
        tile.Material = new Material(Shader.Find("Tiles")!);
        var picture = Show($"tile-{size}");
        // The corners are looked at one unit inside the edge, where filtering would mix in a
        // neighbour first. At size 8 the square shrinks from 32 to 4 pixels, which brings the
        // smaller levels of the texture into play.
        foreach (var (x, y) in new[] { (-1, -1), (-1, 1), (1, 1), (1, -1), (0, 0) })
            Expect(picture, x * ((size / 2) - 1), y * ((size / 2) - 1), 255, 0, 0);
    }

    [Fact]
    public void Between_the_tiles_of_the_ground_shines_nothing_of_other_kinds()
    {
        const int side = 8;
        const int kind = 27;
        var kinds = new byte[256 * 256 * 4];
        // Kind 27 is column 27 % 8 = 3 and row 27 / 8 = 3, with rows counted from the far end of
        // the array, so the red square is in row 7 - 3 = 4.
        for (var i = 0; i < 256 * 256; i++)
            (kinds[(i * 4) + (i % 256 / 32 == kind % 8 && i / 256 / 32 == 7 - (kind / 8) ? 0 : 2)], kinds[(i * 4) + 3]) = (255, 255);
        var buffer = new WorldMapChunkBuffer(side * side, 1);
        var half = new Vector2(50, 25);
        // Tiles are diamonds that meet at their edges: tile (7, 0) has its middle at (350, 175)
        // and tile (7, 7) at (0, 350), so the field's middle is at (0, 175), close to where the
        // camera looks.
        for (var x = 0; x < side; x++)
        {
            for (var z = 0; z < side; z++)
                buffer.AddTile(x, z, kind, new Vector3(half.X * (x - z), 0, half.Y * (x + z)), half);
        }
        var ground = new SceneObject("ground").Add<MeshRenderer>();
        buffer.MoveTo(ground.Mesh = new Mesh());
        ground.SharedMaterials = [new Material(Shader.Find("Tiles")!)];
        ground.SharedMaterials[0].SetTexture(Material.MainTexture, Texture.FromPixels(256, 256, kinds));
        // The tiles are laid out in x and z; the turn stands them up in x and y, which the camera
        // sees.
        ground.Transform.LocalAngles = new Vector3(-90, 0, 0);
        (camera.Background, camera.Mask) = (Colour.Black, -1);
        var alien = 0;
        // Seams depend on how edges fall on pixels, so the camera drifts by fractions of a unit
        // while its size cycles through 270, 240, 210, 180 and 150.
        for (var shift = 0; shift < 40; shift++)
        {
            camera.Size = 270 - (shift % 5 * 30);
            camera.Transform.Position = new Vector3(shift * 0.25f, 200 + (shift * 0.125f), -100);
            Painter.RunFrame();
            using var picture = Painter.ReadScreen();
            for (var i = 0; i < picture.Rgba.Length; i += 4)
                alien += picture.Rgba[i + 2] > 10 ? 1 : 0;
            // The middle must be red, or a frame without any ground would count as free of alien
            // colours.
            Assert.True(picture.Rgba[((picture.Height / 2 * picture.Width) + (picture.Width / 2)) * 4] > 50);
        }

        Assert.Equal(0, alien);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(0.1f)]
    public void A_large_picture_that_comes_in_pieces_is_whole_at_every_size(float scale)
    {
        const int side = 800;
        var pixels = new Pixels(side, side);
        // Red grows by one every four rows, from 0 to 199, so a missing or misplaced piece shows
        // as a wrong red.
        for (var i = 0; i < side * side; i++)
            (pixels.Rgba[i * 4], pixels.Rgba[(i * 4) + 1], pixels.Rgba[(i * 4) + 2], pixels.Rgba[(i * 4) + 3]) =
                ((byte)(i / side / 4), 0, 200, 255);
        pixels.AddHalves();
        var image = Put<RawImage>(0, 0, side * scale, side * scale);
        TextureUpload.Start(pixels, texture => image.Texture = texture);
        // The texture is handed over in a later frame; the frames that Show runs give the upload
        // its time.
        Assert.Null(image.Texture);

        var picture = Show($"pieces-{scale}");
        // The share is measured from the middle: -0.45 lies at 5 percent of the rows, where red is
        // 0.05 * 200 = 10.
        foreach (var share in new[] { -0.45f, -0.2f, 0, 0.2f, 0.45f })
            Expect(picture, 0, share * side * scale, (int)((share + 0.5f) * 200), 0, 200, tolerance: 4);
    }

    [Fact]
    public void Relief_hides_by_depth_what_flat_things_hide_by_order()
    {
        // Size is half the height that the camera sees, so 540 makes world units equal to the
        // units of Expect.
        camera.Size = 540;
        var mesh = new Mesh();
        mesh.Set(
        [
            new(-100, -100, 50), new(-100, 100, 50), new(100, 100, 50), new(100, -100, 50),
            new(0, -100, 10), new(0, 100, 10), new(200, 100, 10), new(200, -100, 10),
        ]);
        // The first part is the near square at depth 10, the second the far one at depth 50, and
        // they overlap from x 0 to 100. Drawn in this order, red wins at x 50 by depth, and blue
        // wins when the later part simply covers the earlier.
        mesh.SetPart(0, [4, 5, 6, 4, 6, 7]);
        mesh.SetPart(1, [0, 1, 2, 0, 2, 3]);
        var relief = new SceneObject("relief").Add<MeshRenderer>();
        (relief.Mesh, relief.Relief) = (mesh, true);
        relief.SharedMaterials = [Painted(new Colour(1, 0, 0)), Painted(new Colour(0, 0, 1))];
        Expect(Show("relief"), 50, 0, 255, 0, 0);
        // A render target needs depth of its own, so the same point is checked there as well.
        using var target = new RenderTarget(960, 540);
        camera.RenderTo(target);
        using (var captured = target.ReadPixels())
            Expect(captured, 50, 0, 255, 0, 0);
        relief.Relief = false;
        Expect(Show("flat"), 50, 0, 0, 0, 255);
    }

    [Fact]
    public void Effects_and_captures_show_what_their_camera_sees_and_not_the_canvas_of_another()
    {
        var world = new SceneObject("World").Add<Camera>();
        (world.IsView, world.Size, world.Order, world.Background) = (true, 540, -1, Colour.FromBytes(100, 100, 100));
        var sun = new SceneObject("sun").Add<SpriteRenderer>();
        sun.Sprite = new Sprite(new Texture(new Pixels(1, 1, [200, 100, 50, 255])), new Rect(0, 0, 1, 1), new Vector2(0.5f));
        (sun.Transform.LocalScale, sun.Transform.Position) = (new Vector3(200), new Vector3(-300, 0, 5));
        Put<Image>(300, 0, 200, 200).Colour = cyan;
        // The canvas is still drawn with an empty mask; the camera merely adds nothing of the
        // world, which is left to the other camera.
        camera.Mask = 0;
        Expect(Show("no effect"), -300, 0, 200, 100, 50);

        world.Object.Add<Dim>();
        var picture = Show("dimmed");
        Expect(picture, -300, 0, 100, 50, 25);
        Expect(picture, 0, 200, 50, 50, 50);
        // The picture on the canvas keeps its full colour, since the effect belongs to the world's
        // camera.
        Expect(picture, 300, 0, 0x50, 0xD8, 0xFF);

        canvas.Camera = null;
        canvas.Object.Add<Dim>();
        picture = Show("all dimmed");
        // The sun is still halved once, not twice, which would give 50, 25, 12: an effect on the
        // canvas reaches the canvas alone.
        Expect(picture, -300, 0, 100, 50, 25);
        Expect(picture, 300, 0, 0x28, 0x6C, 0x80);
        canvas.Object.Get<Dim>()!.Enabled = false;

        world.Object.Add<BlurEffect>();
        using var target = new RenderTarget(480, 270);
        world.RenderTo(target);
        using var capture = target.ToTexture();
        var captured = new Pixels(480, 270, capture.ReadPixels());
        captured.Save(Path.Combine(AppContext.BaseDirectory, "pictures", "capture.png"));
        Expect(captured, -300, 0, 100, 50, 25);
        // In the window the cyan picture covers this point; the capture must show the dimmed
        // ground of the world instead.
        Expect(captured, 300, 0, 50, 50, 50);
        // The sun's left edge, -300 - 100, where the blur mixes both sides about equally: (100 +
        // 50) / 2 = 75, 50 and (25 + 50) / 2 = 38.
        Expect(captured, -400, 0, 75, 50, 38, tolerance: 12);
        // Two halvings turn 480 by 270 into 120 by 67.
        Expect(new Pixels(120, 67, capture.Smaller(2).ReadPixels()), -300, 0, 100, 50, 25);
    }

    [Fact]
    public void Edges_of_the_world_are_soft_and_slanted_pictures_clear_once_the_player_wants_it()
    {
        (camera.IsView, camera.Size) = (true, 540);
        var roof = new SceneObject("roof").Add<SpriteRenderer>();
        roof.Sprite = new Sprite(new Texture(new Pixels(1, 1, [255, 0, 0, 255])), new Rect(0, 0, 1, 1), new Vector2(0.5f));
        (roof.Transform.LocalScale, roof.Transform.Position, roof.Transform.LocalAngles) =
            (new Vector3(300), new Vector3(0, 200, 5), new Vector3(0, 0, 20));
        var stripes = new Pixels(512, 512);
        // Upright stripes 8 pixels wide; a row of 512 holds whole pairs, so they line up from row
        // to row. The dark ones are transparent too.
        for (var i = 0; i < 512 * 512; i++)
            stripes.Rgba.Slice(i * 4, 4).Fill(i / 8 % 2 == 0 ? byte.MaxValue : (byte)0);
        // The picture is drawn about 512 pixels wide but 16 high. Without anisotropic filtering
        // the height picks a level 32 times smaller, where the stripes melt into an even tone;
        // with it they stay apart.
        stripes.AddHalves();
        // So flat, it is as if seen from the side.
        Put<RawImage>(0, -300, 1024, 32).Texture = new Texture(stripes);

        var (edges, lines) = Look("hard");
        Assert.Equal((0, 0), (edges, lines));
        (Application.AntiAliasing, Application.AnisotropicFiltering) = (true, true);
        (edges, lines) = Look("soft");
        Assert.True(edges > 200 && lines > 200, $"{edges} soft pixels, {lines} of the stripes");
        (Application.AntiAliasing, Application.AnisotropicFiltering) = (false, false);
        // Both settings must also take effect when they are switched off while the application
        // runs.
        Assert.Equal((0, 0), Look("hard again"));

        (int Soft, int Bright) Look(string name)
        {
            var picture = Show(name);
            Expect(picture, 0, 200, 255, 0, 0);
            Expect(picture, -600, 200, 10, 20, 30);
            var (soft, bright) = (0, 0);
            for (var i = 0; i < picture.Rgba.Length; i += 4)
            {
                // Soft pixels are mixtures of the roof and the background, such as (132, 10, 15)
                // halfway; the limit on green keeps the stripes out.
                soft += picture.Rgba[i] is > 30 and < 230 && picture.Rgba[i + 1] < 20 ? 1 : 0;
                // Neither the roof nor the background has much green, so a high value can come
                // from the stripes alone.
                bright += picture.Rgba[i + 1] > 230 ? 1 : 0;
            }

            return (soft, bright);
        }
    }

    private static Material Painted(Colour colour)
    {
        var material = new Material(Shader.Standard);
        material.SetColour("_Color", colour);
        return material;
    }

    /// <summary>
    /// Climbs from the folder of the running tests to the one that holds the solution, so the tests
    /// must run from somewhere below it.
    /// </summary>
    internal static string Repository()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder!.FullName, "Solvane.slnx")))
            folder = folder.Parent;
        return folder.FullName;
    }

    /// <summary>
    /// The position is relative to the canvas or, if given, to the thing that it is put under;
    /// sizes are in canvas units, two to a pixel at 960 wide.
    /// </summary>
    private T Put<T>(float x, float y, float width = 100, float height = 100, Component? under = null) where T : Component, new()
    {
        var rect = (UIRect)new SceneObject("thing", (under ?? canvas).Transform).Transform;
        (rect.AnchoredPosition, rect.SizeDelta) = (new Vector2(x, y), new Vector2(width, height));
        return rect.Object.Add<T>();
    }

    /// <summary>Runs some frames and reads the window. The picture is kept for the eye.</summary>
    private Pixels Show(string name)
    {
        // Uploads and layout may need several frames before the picture is final; the last frame
        // is painted directly before the screen is read.
        for (var i = 0; i < 12; i++)
            Application.RunFrame();
        Painter.RunFrame();
        var picture = Painter.ReadScreen();
        picture.Save(Path.Combine(AppContext.BaseDirectory, "pictures", $"{name}.png"));
        return picture;
    }

    private static void Expect(Pixels picture, float x, float y, int red, int green, int blue, int tolerance = 2)
    {
        var scale = picture.Width / 1920f;
        // For a picture of 960 by 540 the scale is 0.5, so (-600, 0) is column -300 + 480 = 180 in
        // row 270, at byte (270 * 960 + 180) * 4. Rows run in the direction of y.
        var at = (((int)((y * scale) + (picture.Height / 2f)) * picture.Width) + (int)((x * scale) + (picture.Width / 2f))) * 4;
        var found = picture.Rgba.Slice(at, 3);
        Assert.True(
            Math.Abs(found[0] - red) <= tolerance && Math.Abs(found[1] - green) <= tolerance && Math.Abs(found[2] - blue) <= tolerance,
            $"At {x}, {y}: {found[0]}, {found[1]}, {found[2]} instead of {red}, {green}, {blue}");
    }

    [DllImport("libX11.so.6")]
    private static extern int XChangeProperty(
        nint screen, nuint window, nuint property, nuint type, int format, int mode, nint[] data, int count);

    [DllImport("libX11.so.6")]
    private static extern int XMapWindow(nint screen, nuint window);

    [DllImport("libX11.so.6")]
    private static extern int XUnmapWindow(nint screen, nuint window);

    [DllImport("libX11.so.6")]
    private static extern int XSync(nint screen, int discard);

    private sealed class Dim : ImageEffect
    {
        private readonly Material half = new(Shader.Find("Brightness")!);

        /// <summary>
        /// Halves the brightness, so that the expected colours are half the painted ones: 200, 100,
        /// 50 becomes 100, 50, 25.
        /// </summary>
        protected override void Apply(Texture source, RenderTarget target)
        {
            half.SetFloat("_Bri", 0.5f);
            target.Fill(source, half);
        }
    }
}
