namespace Solvane.Game.CityScene;

/// <summary>What the player sees and hears when somebody attacks their city: a siren, and then bombs. It changes nothing.</summary>
public sealed class CityAttackController : Component
{
    public const int MaxActiveBombs = 12;
    public const float SirenTime = 3;

    private const float DangerAfterSiren = 20;
    private const float BombImpactTime = 1;
    private const float BombMinDelayTime = 0.4f;
    private const float BombMaxDelayTime = 1;
    private const float BombIdleTime = 10;
    private const float BombFadeTime = 5;
    private const float ExplosionVolume = 1;
    private const float VignetteExplosionFadeInTime = 0.3f;
    private const float VignetteExplosionFadeOutTime = 1;
    private const float ShakeSeconds = 0.5f;
    private const float ShakeStrength = 3;

    private static readonly Colour vignetteExplosionColor = new(0.5f, 0.1f, 0, 1);
    private static readonly Vector3 horizontalFlipScale = new(-1, 1, 1);

    /// <summary>Used in turn, as are the explosions.</summary>
    [Wired] private List<CityAttackBomb> bombTemplates = [];
    [Wired] private List<CombatExplosion> explosionTemplates = [];

    /// <summary>Where bombs can fall: at least as many places as there are bombs.</summary>
    [Wired] private List<SceneObject> bombTargets = [];

    /// <summary>Around the edges of the screen.</summary>
    [Wired] private List<Image> vignetteImages = [];

    /// <summary>What shakes when a bomb strikes.</summary>
    [Wired] private SceneObject cityPlane = null!;

    private static readonly SingleComponent<CityAttackController> single = new();

    private readonly List<CityAttackBomb> activeBombs = [];
    private Colour defaultVignetteColor;
    private Sequence? vignetteSequence;

    public bool AttackActive { get; private set; }

    /// <summary>Null while another scene is shown.</summary>
    public static CityAttackController? GetCityAttackController() => single.Instance;

    /// <summary>Begins an attack, unless one is going on.</summary>
    public void StartAttack()
    {
        if (AttackActive)
            return;
        AttackActive = true;
        StartRoutine(Attack());
    }

    /// <summary>Lets the edges of the screen flash red once.</summary>
    public void PulseVignette()
    {
        if (vignetteImages is not [{ IsActiveAndEnabled: true } first, ..])
            return;
        vignetteSequence?.Kill();
        vignetteSequence = new Sequence()
            .Append(Tween.To(() => first.Colour, SetVignetteColour, vignetteExplosionColor, VignetteExplosionFadeInTime))
            .Append(Tween.To(() => first.Colour, SetVignetteColour, defaultVignetteColor, VignetteExplosionFadeOutTime))
            .BindTo(first.Object)
            .OnComplete(() => SetVignetteColour(defaultVignetteColor));
    }

    protected override void HandleCreated()
    {
        foreach (SceneObject target in bombTargets)
            CityHeights.Settle(target.Transform);
        if (vignetteImages.Count > 0)
            defaultVignetteColor = vignetteImages[0].Colour;
    }

    protected override void HandleStarted() => single.Take(this);

    /// <summary>Called in each frame of an attack, so it makes nothing that has to be collected.</summary>
    private void SetVignetteColour(Colour colour)
    {
        foreach (Image image in vignetteImages)
            image.Colour = colour;
    }

    private IEnumerator<Wait> Attack()
    {
        SoundManager.instance?.PlayAttackWarningSFX();
        SoundManager.instance?.PlayPAFacilityUnderAttackVoiceFX();
        WarningLightController.instance?.SetDanger(SirenTime + DangerAfterSiren);
        yield return Wait.Seconds(SirenTime);
        SceneObject[] targets = [.. bombTargets];
        Chance.Shuffle(targets);
        for (int i = 0; i < Math.Min(MaxActiveBombs, targets.Length); i++)
        {
            StartRoutine(Drop(
                bombTemplates[i % bombTemplates.Count],
                explosionTemplates[i % explosionTemplates.Count],
                SoundUtils.WorldExplosions[i % SoundUtils.WorldExplosions.Length],
                targets[i].Transform));
            yield return Wait.Seconds(Chance.Range(BombMinDelayTime, BombMaxDelayTime));
        }

        yield return Wait.Seconds(BombIdleTime);
        foreach (CityAttackBomb bomb in activeBombs)
        {
            bomb.animator.Enabled = false;
            bomb.holeSprite.AlphaTo(0, BombFadeTime);
            SceneObject.Destroy(bomb.Object, BombFadeTime);
        }

        yield return Wait.Seconds(BombFadeTime);
        activeBombs.Clear();
        AttackActive = false;
    }

    private IEnumerator<Wait> Drop(CityAttackBomb bombTemplate, CombatExplosion explosionTemplate, string sound, Transform target)
    {
        CityAttackBomb bomb = Put(bombTemplate, target);
        activeBombs.Add(bomb);
        yield return Wait.Seconds(BombImpactTime);
        CombatExplosion explosion = Put(explosionTemplate, target);
        SceneObject.Destroy(explosion.Object, explosion.explosionAnimator.Current.Length);
        // The bombs go on while the player looks at the map, but are not heard there.
        if (HudStateManager.GetHudState() == HudState.PlayerBase)
            SoundManager.instance?.PlaySingleSFX(ResourceManager.GetSoundFXResource(sound), ExplosionVolume);
        PulseVignette();
        cityPlane.Transform.ShakePosition(new Vector3(ShakeStrength), ShakeSeconds);
        yield return Wait.Seconds(bomb.trail.Time);
        bomb.trail.Enabled = false;
    }

    /// <summary>Half of them are mirrored.</summary>
    private static T Put<T>(T template, Transform target)
        where T : Component
    {
        T put = SceneObject.Clone(template, target);
        if (Chance.Range(0, 1) >= 0.5f)
            put.Transform.LocalScale *= horizontalFlipScale;
        return put;
    }
}
