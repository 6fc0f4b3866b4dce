/*
 * Plays idle animations by chance until it is selected, which kills it. OnSelect runs KillAlien
 * and then HideReticle. isAlive is shared by both paths: once it is false, HandleFrame starts no
 * more idles and KillAlien does nothing.
 */
namespace Solvane.Game.CityScene;

/// <summary>An alien that has crept up to the city. A tap shoots it.</summary>
public sealed class ClassicAlienAI : CityObject
{
    private const float IdleCooldownTime = 8;
    private const float DeathDestroyDelay = 8;
    private const float DeathDestroyScaleTime = 0.5f;

    [Wired] public Animator animatorModel = null!;

    /// <summary>Of the mark that aims at it.</summary>
    [Wired] public Animator animatorReticle = null!;
    [Wired] public Figure figure = null!;
    [Wired] public ParticleEffect bloodParticles = null!;

    /// <summary>The chance of each frame to do something.</summary>
    [Wired] public float idleChance = 0.1f;

    public bool isAlive = true;
    public double nextIdleTime;

    public override void OnSelect()
    {
        KillAlien();
        HideReticle();
    }

    public void KillAlien()
    {
        // The body can still be tapped while it lies there; without this check a second tap would
        // repeat the blood, sound and death animation and start another shrinking.
        if (!isAlive)
            return;
        isAlive = false;
        bloodParticles.Play();
        SoundManager.instance?.PlaySingleCombatSFX(ResourceManager.GetSoundFXResource(Either("ui_combat_gun_d_1", "ui_combat_gun_d_2")));
        animatorModel.SetTrigger(Either("Death1", "Death2"));
        // It lies for 8 seconds, shrinks for 0.5 and is destroyed only then, about 8.5 seconds
        // after the shot.
        Transform.ScaleTo(0, DeathDestroyScaleTime).Delay(DeathDestroyDelay)
            .Eased(Ease.OutQuad).OnComplete(() => SceneObject.Destroy(Object));
    }

    public void HideReticle() => animatorReticle.SetTrigger("Fired");

    protected override void HandleStarted() => figure.Facing = Chance.Range(0, 360);

    protected override void HandleFrame()
    {
        if (!isAlive || Clock.Time < nextIdleTime || Chance.Range(0, 1) >= idleChance)
            return;
        nextIdleTime = Clock.Time + IdleCooldownTime;
        animatorModel.SetTrigger(Either("Idle2", "Idle3"));
    }

    private static string Either(string one, string other) => Chance.Int(0, 2) == 0 ? one : other;
}
