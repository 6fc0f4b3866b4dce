namespace Solvane.Game.WorldMap;

/// <summary>A fight on the map: some explosions in a row. It ends by itself.</summary>
public sealed class MarchBattle : Component
{
    private const float ExplosionInterval = 0.5f;

    [Wired] private List<CombatExplosion> explosionTemplates = [];
    [Wired] private AudioSource explosionSource = null!;

    public void Init(Transform? parent, Vector3 position)
    {
        Transform.SetParent(parent);
        Transform.Position = position;
        StartRoutine(Burst());
    }

    /// <summary>Who leaves the map does not see the rest, and nothing would take it away any more.</summary>
    protected override void HandleDisabled() => SceneObject.Destroy(Object);

    private IEnumerator<Wait> Burst()
    {
        int first = Chance.Int(0, SoundUtils.WorldExplosions.Length - explosionTemplates.Count - 1);
        float length = 0;
        for (int i = 0; i < explosionTemplates.Count; i++)
        {
            CombatExplosion explosion = SceneObject.Clone(explosionTemplates[i], Transform);
            explosion.Transform.Position = Transform.Position;
            SoundManager.instance?.PlaySingleSFX(explosionSource,
                ResourceManager.GetSoundFXResource(SoundUtils.WorldExplosions[first + i]));
            length = explosion.explosionAnimator.Current.Length;
            SceneObject.Destroy(explosion.Object, length);
            yield return Wait.Seconds(ExplosionInterval);
        }

        yield return Wait.Seconds(length);
        SceneObject.Destroy(Object);
    }
}
