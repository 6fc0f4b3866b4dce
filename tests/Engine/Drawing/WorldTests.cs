/*
 * Checks drawing order, batching, culling, picking and touches for flat things under a camera that
 * looks straight down. The camera stands at height 1000 over x = 14000, z = 9000, and the helpers
 * place objects relative to that point, which is pixel (500, 500). Drawing tests compare the
 * texture ids that reach the display, and ray tests the name of the object hit.
 */
namespace Solvane.Engine.Tests;

/// <summary>A city seen from above: 1 unit a pixel, with flat pictures on the ground plane.</summary>
public sealed class WorldTests : IDisposable
{
    private readonly Stage stage = new(1000, 1000);
    private readonly Texture ground = new(101, 64, 64);
    private readonly Texture houses = new(102, 64, 64);

    public WorldTests()
    {
        stage.Camera.Transform.Position = new Vector3(14000, 1000, 9000);
        // A quarter turn about x makes the camera look down. The objects get the same turn, so
        // they face it.
        stage.Camera.Transform.LocalAngles = new Vector3(90, 0, 0);
        stage.Camera.Size = 500;
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Higher_things_are_drawn_later_and_equal_ones_by_layer_order_and_creation()
    {
        Sprite(houses, 0, 20);
        Sprite(ground, 0, 0);
        Sprite(houses, 0, 10);
        Sprite(ground, 0, 20).Order = -1;
        // From below: ground at 0, houses at 10, then at height 20 the ground with order -1 before
        // the houses, although it was created last.
        Assert.Equal([101, 102, 101, 102], Draws());
    }

    [Fact]
    public void Own_materials_that_change_only_colours_cost_no_draw()
    {
        var shared = new Material(Shader.Standard);
        for (var i = 0; i < 20; i++)
        {
            var house = Sprite(houses, i * 10, i);
            house.SharedMaterials = [shared];
            // Materials hands out the renderer's own copy, so the shared material still reads 0 at
            // the end.
            house.Materials[0].SetFloat("_HueShift", i * 10);
            house.Materials[0].SetColour("_Color", new Colour(1, 0.5f, 0, i / 20f));
        }
        Assert.Single(Draws());
        Assert.Equal(0, shared.GetFloat("_HueShift"));
    }

    [Fact]
    public void Layers_that_a_camera_leaves_out_and_things_far_away_are_not_drawn()
    {
        Sprite(houses, 0, 0).Object.Layer = 3;
        Sprite(ground, 5000, 0);
        // Height 2000 is above the camera and so behind it, while the one before lies beyond the
        // side of the view.
        Sprite(ground, 0, 2000);
        stage.Camera.Mask = ~(1 << 3);
        Assert.Empty(Draws());
        stage.Camera.Mask = -1;
        Assert.Equal([102], Draws());
    }

    [Fact]
    public void A_ray_takes_the_nearest_collider_of_its_layers()
    {
        var house = Flat("house", 0, 10).Add<OutlineCollider>();
        house.Points = [new(0, -50), new(100, 0), new(0, 50), new(-100, 0)];
        // A scale of 0 along one axis leaves the matrix without an inverse, and the flat outline
        // must still be hit.
        house.Transform.LocalScale = new Vector3(1, 1, 0);
        var tower = Flat("tower", 20, 0).Add<BoxCollider>();
        (tower.Size, tower.Object.Layer) = (new Vector3(20, 20, 100), 2);
        stage.Host.Step();

        Assert.Equal("tower", Meet(520, 500));
        Assert.Equal("house", Meet(520, 500, mask: ~(1 << 2)));
        Assert.Equal("house", Meet(590, 500));
        // The outline is a diamond: at x = 90, y = 0 the shares are 0.9 + 0, inside, but at y = 20
        // they are 0.9 + 0.4, outside.
        Assert.Equal("", Meet(590, 520));
        // The house is 990 below the camera, out of reach for 900.
        Assert.Equal("", Meet(590, 500, length: 900));
        house.Object.SetActive(false);
        Assert.Equal("", Meet(590, 500));
    }

    [Fact]
    public void World_canvases_take_their_turn_by_height_and_touches_only_when_asked()
    {
        var plate = new SceneObject("plate", null, rect: true).Add<Canvas>();
        (plate.Space, plate.UIRect!.SizeDelta) = (CanvasSpace.World, new Vector2(200, 100));
        plate.Transform.Position = new Vector3(14000, 15, 9000);
        plate.Transform.LocalAngles = new Vector3(90, 0, 0);
        stage.Put<RawImage>(0, 0, 200, 100, plate).Texture = ground;
        Sprite(houses, 0, 10);
        Sprite(houses, 0, 20);
        // At height 15 the plate falls between the houses at 10 and 20.
        Assert.Equal([102, 101, 102], Draws());
        Assert.False(TouchTest.Find(new Vector2(550, 500), null));
        plate.TakesTouches = true;
        Assert.True(TouchTest.Find(new Vector2(550, 500), null));
        // The plate reaches 100 pixels to either side of 500, so 550 is on it and 650 is not.
        Assert.False(TouchTest.Find(new Vector2(650, 500), null));
    }

    private SceneObject Flat(string name, float x, float height)
    {
        var o = new SceneObject(name);
        o.Transform.Position = new Vector3(14000 + x, height, 9000);
        o.Transform.LocalAngles = new Vector3(90, 0, 0);
        return o;
    }

    private SpriteRenderer Sprite(Texture texture, float x, float height)
    {
        var sprite = Flat("sprite", x, height).Add<SpriteRenderer>();
        sprite.Sprite = new Sprite(texture, new Rect(0, 0, 64, 64), new Vector2(0.5f));
        return sprite;
    }

    private int[] Draws()
    {
        stage.Host.Step();
        Painter.RunFrame();
        // Copied before the display presents, so the result does not hang on what happens to its
        // list afterwards.
        var draws = stage.Host.Platform.Display.Draws.Select(d => d.Texture).ToArray();
        stage.Host.Platform.Display.Present();
        return draws;
    }

    private string Meet(float x, float y, float length = 5000, int mask = -1) =>
        Picking.Ray(stage.Camera, new Vector2(x, y), length, mask, out var hit) ? hit.Collider.Object.Name : "";
}
