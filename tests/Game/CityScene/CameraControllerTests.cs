using System.Numerics;
using Solvane.Engine;

namespace Solvane.Game.Tests.CityScene;

public sealed class CameraControllerTests : IDisposable
{
    private readonly HeadlessHost host = HeadlessHost.Start(content: Repository.Content);
    private readonly CameraController camera;

    public CameraControllerTests()
    {
        Scenes.Load("GalleryCity");
        host.Run(0.2f);
        camera = host.Find("cityCamera").Get<CameraController>()!;
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_city_never_shows_what_lies_beyond_its_ground()
    {
        foreach (var wish in (Vector3[])[new(9_000, 0, 0), new(-9_000, 0, 9_000), new(0, 0, -9_000)])
        {
            camera.SetCameraPosition(wish);
            host.Run(3);
            var (low, high) = (camera.GetCamera().ViewportToWorld(Vector2.Zero), camera.GetCamera().ViewportToWorld(Vector2.One));
            Assert.InRange(low.X, -1152.1f, 1152);
            Assert.InRange(low.Z, -615.1f, 665);
            Assert.InRange(high.X, -1152, 1152.1f);
            Assert.InRange(high.Z, -615, 665.1f);
        }
    }
}
