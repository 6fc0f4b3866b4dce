/*
 * Moves its object each frame to the position that the given function returns, but keeps its own
 * fixed height.
 */
namespace Solvane.Game.WorldMap;

/// <summary>The ring around a march that goes with it.</summary>
public sealed class DropshipMark : Component
{
    private const float Height = WorldMapController.ObjectHeight + 2;

    private Func<Vector3>? place;

    public void Follow(Func<Vector3> newPlace)
    {
        place = newPlace;
        // Places the ring at once, so that it doesn't wait for the next frame.
        HandleFrame();
    }

    protected override void HandleCreated() =>
        Object.GetInChildren<SpriteRenderer>()!.Sprite = WorldUIController.Get()?.worldSelectors.SelectionDropship;

    protected override void HandleFrame()
    {
        if (place != null)
            Transform.Position = place() with { Y = Height };
    }
}
