namespace Solvane.Game.WorldMap;

/// <summary>
/// The light in which a city comes or goes. Its animation tells when the city itself changes, and when the light has gone out.
/// </summary>
public sealed class TeleportScript : Component
{
    // What the animation has thrown up may still be in the air.
    private const float Afterglow = 4;

    /// <summary>The city appears or vanishes now.</summary>
    public event Action? TeleportAnimationTrigged;

    private void AnimationTrigger() => TeleportAnimationTrigged?.Invoke();

    private void AnimationCompleteTrigger() => SceneObject.Destroy(Object, Afterglow);
}
