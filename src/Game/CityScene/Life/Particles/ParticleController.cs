namespace Solvane.Game.CityScene;

/// <summary>How large an effect is: the larger, the longer it is drawn while the view widens.</summary>
public enum ParticleType
{
    Low = 0,
    Medium = 1,
    High = 2,
}

/// <summary>Stops smoke, steam and sparks while they would be too small to be seen.</summary>
public sealed class ParticleController : Component
{
    private static readonly SingleComponent<ParticleController> single = new();

    [Wired] public Camera cityCamera = null!;
    [Wired] public bool isEnabled = true;

    /// <summary>Half the visible height up to which each kind is drawn.</summary>
    [Wired] private float lowHeight = 130;
    [Wired] private float mediumHeight = 170;
    [Wired] private float highHeight = 210;

    public ParticleGroup? lowParticles;
    public ParticleGroup? mediumParticles;
    public ParticleGroup? highParticles;

    /// <summary>The controller of the scene; null where there is none.</summary>
    public static ParticleController? instance => single.Instance;

    public void RegisterParticle(SceneObject effect, ParticleType type) => Find(type)?.Add(effect);

    public void UnregisterParticle(SceneObject effect, ParticleType type) => Find(type)?.Remove(effect);

    /// <param name="zoom">Half the height that the camera sees.</param>
    public void OnCameraZoom(float zoom)
    {
        lowParticles?.OnUpdate(zoom);
        mediumParticles?.OnUpdate(zoom);
        highParticles?.OnUpdate(zoom);
    }

    protected override void HandleCreated()
    {
        if (!single.Take(this))
            return;
        if (!isEnabled)
            return;
        lowParticles = new ParticleGroup(lowHeight, cityCamera.Size);
        mediumParticles = new ParticleGroup(mediumHeight, cityCamera.Size);
        highParticles = new ParticleGroup(highHeight, cityCamera.Size);
    }

    private ParticleGroup? Find(ParticleType type) => type switch
    {
        ParticleType.Low => lowParticles,
        ParticleType.Medium => mediumParticles,
        ParticleType.High => highParticles,
        _ => null,
    };

    /// <summary>Effects that come and go together.</summary>
    public sealed class ParticleGroup(float maxHeight, float defaultHeight)
    {
        public readonly List<ParticleEffect> particles = [];
        public readonly float maxHeight = maxHeight;
        public bool isHidden = maxHeight < defaultHeight;

        public void Add(SceneObject effect)
        {
            int known = particles.Count;
            effect.GetAll(particles);
            for (int i = known; isHidden && i < particles.Count; i++)
                particles[i].StopAndClear(withChildren: false);
        }

        public void Remove(SceneObject effect)
        {
            List<ParticleEffect> gone = [];
            effect.GetAll(gone, inactive: true);
            particles.RemoveAll(gone.Contains);
        }

        public void OnUpdate(float zoom)
        {
            if (isHidden == zoom > maxHeight)
                return;
            isHidden = !isHidden;
            foreach (ParticleEffect particle in particles)
            {
                if (isHidden)
                    particle.Stop(withChildren: false);
                else
                    particle.Play(withChildren: false);
            }
        }
    }
}
