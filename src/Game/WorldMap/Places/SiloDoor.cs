namespace Solvane.Game.WorldMap;

/// <summary>One of a silo's doors, from which its missiles leave.</summary>
public sealed class SiloDoor : Component
{
    [Wired] private Animator animator = null!;
    [Wired] private ParticleEffect effects = null!;
    [Wired] private SceneObject warningLights = null!;

    public void ToggleWarningLights(bool on) => warningLights.SetActive(on);

    public void Launch()
    {
        effects.Play();
        animator.SetTrigger("Launch");
    }
}
