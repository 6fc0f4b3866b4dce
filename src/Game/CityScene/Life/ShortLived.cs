namespace Solvane.Game.CityScene;

/// <summary>Goes by itself, such as a flash.</summary>
public sealed class ShortLived : Component
{
    [Wired] private float seconds = 1;

    protected override void HandleCreated() => SceneObject.Destroy(Object, seconds);
}
