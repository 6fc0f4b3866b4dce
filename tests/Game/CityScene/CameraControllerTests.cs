/*
 * Moves the city's camera by calls, keys, wheel and mouse, and checks where it comes to rest, what
 * it shows and which events it raises. Each test has a city stage of its own, whose host steps the
 * frames and holds the display and the pointer. Movement and zoom take time, so a test gives its
 * input, lets the host run and then measures. Some tests interfere halfway, with a notch of the
 * wheel, a resize or a window, to see that what was under way ends as it should.
 */
namespace Solvane.Game.Tests.CityScene;

public sealed class CameraControllerTests : IDisposable
{
    private readonly CityStage stage = new();
    private readonly CameraController camera;

    public CameraControllerTests() => camera = stage.Host.Find("cityCamera").Get<CameraController>()!;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(9_000, 0)]
    [InlineData(-9_000, 9_000)]
    [InlineData(0, -9_000)]
    public void The_city_never_shows_what_lies_beyond_its_ground(float x, float z)
    {
        // The places asked for lie far outside the city, so the camera has to stop at its limits.
        // Three seconds let the glide end first.
        camera.SetCameraPosition(new Vector3(x, 0, z));
        stage.Host.Run(3);
        AssertOnlyGroundIsSeen();

        // A window that is made as wide as such screens are.
        stage.Host.Platform.Display.Size = new Vector2(3440, 1440);
        stage.Host.Step();
        AssertOnlyGroundIsSeen();
        // Zooming out shows more ground, so the check is made after each notch and not just at the
        // end.
        for (int i = 0; i < 12; i++)
        {
            stage.Host.Wheel(-1);
            AssertOnlyGroundIsSeen();
        }

        void AssertOnlyGroundIsSeen()
        {
            // Two opposite corners of the view are enough to bound it. The ground reaches from
            // -1152 to 1152 in X and from -615 to 665 in Z, so its middle lies at Z = 25 and not
            // at 0. The 0.1 allows for rounding.
            var (low, high) = (stage.Camera.ViewportToWorld(Vector2.Zero), stage.Camera.ViewportToWorld(Vector2.One));
            Assert.InRange(low.X, -1152.1f, 1152);
            Assert.InRange(low.Z, -615.1f, 665);
            Assert.InRange(high.X, -1152, 1152.1f);
            Assert.InRange(high.Z, -615, 665.1f);
        }
    }

    [Fact]
    public void A_held_key_leads_as_far_on_a_slow_machine()
    {
        // Both calls last half a second, in 30 frames or in 6. The key must move the camera by
        // time and not by frame, or the second way would be a fifth of the first.
        float way = Hold(frames: 30);
        Assert.InRange(way, 50, 200);
        Assert.Equal(way, -Hold(frames: 6), 1f);

        float Hold(int frames)
        {
            float start = camera.Transform.Position.X;
            for (int i = 0; i < frames; i++)
            {
                stage.Host.Step(0.5f / frames);
                // The number of frames also picks the direction: 30 go right and 6 go left, which
                // is why the second result is negated above.
                KeyActions.Move(new Vector3(frames > 10 ? 1 : -1, 0, 0));
            }

            // The camera may still be easing out, so the way is measured once it has come to rest.
            stage.Host.Run(2);
            return camera.Transform.Position.X - start;
        }
    }

    [Fact]
    public void A_glide_goes_on_while_the_wheel_turns()
    {
        Vector3 goal = camera.Transform.Position + new Vector3(80, 0, 40);
        camera.SetCameraPosition(goal);
        // After a tenth of a second the glide is still under way, and the wheel turns in the
        // middle of it.
        stage.Host.Run(0.1f);

        stage.Host.Wheel(1);
        stage.Host.Run(4);

        Assert.True(Vector3.Distance(goal, camera.Transform.Position) < 1);
    }

    [Fact]
    public void A_glide_goes_on_while_the_window_is_resized()
    {
        int moved = 0;
        // Counts just the moves that are reported as tracked. The resize may neither stop the
        // glide nor add a second one of these.
        camera.CameraMoved += isTracked => moved += isTracked ? 1 : 0;
        Vector3 goal = camera.Transform.Position + new Vector3(80, 0, 40);
        camera.SetCameraPosition(goal);
        stage.Host.Run(0.1f);

        stage.Host.Platform.Display.Size = new Vector2(2560, 1080);
        stage.Host.Run(4);

        Assert.True(Vector3.Distance(goal, camera.Transform.Position) < 1);
        Assert.Equal(1, moved);
    }

    [Fact]
    public void The_wheel_goes_past_the_limits_and_eases_back()
    {
        int ended = 0;
        float farthest = 0;
        camera.ZoomCompleted += () => ended++;
        // The peak is caught during the zoom, as the size has gone back by the time the test can
        // look at it.
        camera.CameraZoomed += () => farthest = Math.Max(farthest, stage.Camera.Size);

        for (int i = 0; i < 12; i++)
            stage.Host.Wheel(-1);
        stage.Host.Run(3);

        // The zoom overshoots to somewhere between 562 and 575 and then settles at 560, within 1
        // either way.
        Assert.InRange(farthest, 562, 575);
        Assert.InRange(stage.Camera.Size, 559, 561);
        Assert.Equal((2, false), (ended, camera.IsZooming()));
    }

    [Fact]
    public void The_right_button_scrolls_at_an_edge_unless_a_window_lies_over_it()
    {
        var mouse = stage.Host.Platform.Input;
        mouse.Pointer = new Vector2(1900, 540);
        ActivityManager.Show(UIController.Window<VipPanel>()!, false);
        Vector3 place = camera.Transform.Position;
        // The button stays down from here until after the window has closed, so scrolling starts
        // without another press.
        mouse.Press(PointerButton.Right);
        stage.Host.Run(0.5f);
        Assert.Equal(place, camera.Transform.Position);

        // On the map, ground is laid with each step that is told.
        int steps = 0;
        // Counts each report of a move, since one report at the end of the scroll would not do.
        camera.CameraMoved += _ => steps++;
        ActivityManager.Close(false);
        stage.Host.Run(0.5f);
        Assert.True(camera.Transform.Position.X > place.X);
        Assert.InRange(steps, 20, 40);

        // Another view is shown meanwhile.
        camera.Object.SetActive(false);
        place = camera.Transform.Position;
        // The button is let go while the camera is inactive and cannot see it. Once active again,
        // it must not go on scrolling.
        mouse.Release(PointerButton.Right);
        stage.Host.Run(0.5f);
        camera.Object.SetActive(true);
        stage.Host.Run(0.5f);
        Assert.Equal(place, camera.Transform.Position);
    }

    [Fact]
    public void A_mouse_that_is_no_finger_drags_and_selects_too()
    {
        // Nobody else moves the camera meanwhile.
        camera.LockCamera(stopCamera: true);
        Clicker clicker = camera.Object.Add<Clicker>();
        float before = camera.Transform.Position.X;
        var mouse = stage.Host.Platform.Input;
        mouse.Pointer = new Vector2(960, 560);
        // Press and release at the same point make a click, which the Clicker counts.
        mouse.Press(PointerButton.Left);
        Pass();
        mouse.Release(PointerButton.Left);
        Pass();
        Assert.Equal(1, clicker.Clicks);

        mouse.Press(PointerButton.Left);
        Pass();
        // The pointer goes 260 to the left with the button down, so the camera must move right, as
        // if the ground were pulled along.
        mouse.Pointer = new Vector2(700, 560);
        Pass();
        Assert.True(camera.IsDragging());
        mouse.Release(PointerButton.Left);
        Pass();
        // The count is still 1: letting go after a drag is not a click.
        Assert.Equal((1, false), (clicker.Clicks, camera.IsDragging()));
        stage.Host.Run(1);
        Assert.InRange(camera.Transform.Position.X - before, 130, 300);

        // One frame, then the camera's mouse handling. Pointer changes are made before a pass, so
        // each press, move or release gets a frame to itself.
        void Pass()
        {
            stage.Host.Step();
            camera.HandleMouseMovement();
        }
    }

    [Fact]
    public void A_followed_object_stays_in_the_middle_until_another_place_is_asked_for()
    {
        var followed = new SceneObject("march");
        camera.SetFollowSelection(followed);
        followed.Transform.Position = new Vector3(200, 0, 100);
        stage.Host.Step();
        // Without clearFollowSelection the request has no effect, and the camera stays above the
        // followed object at 200, 100.
        camera.SetCameraPosition(default);
        stage.Host.Run(0.5f);
        Assert.Equal((200f, 100f), (camera.Transform.Position.X, camera.Transform.Position.Z));

        camera.SetCameraPosition(default, clearFollowSelection: true);
        stage.Host.Run(3);
        Assert.Equal((0f, 0f, false), (camera.Transform.Position.X, camera.Transform.Position.Z, camera.HasFollowSelection()));
    }

    /// <summary>
    /// The least that a selection controller needs: it selects nothing and counts the clicks that
    /// get through to it.
    /// </summary>
    private sealed class Clicker : SelectionController
    {
        public int Clicks { get; private set; }

        public override ICurrentSelection? GetCurrentSelection() => null;

        protected override void HandleSelection() => HandleMouseSelection();

        protected override void OnFireButtonUp() => Clicks++;
    }
}
