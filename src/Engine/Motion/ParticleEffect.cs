namespace Solvane.Engine;

/// <summary>Many small pictures that fly, shrink and fade, in the object's x and y.</summary>
public sealed class ParticleEffect : Renderer
{
    private const int MostParticles = 1000;

    private static readonly FrameCalls all = new(static c => ((ParticleEffect)c).RunFrame());

    private Particle[] particles = [];
    private int count;
    private double playedFor;
    private float owed;

    [Wired] public Sprite? Sprite { get; set; }

    /// <summary>Plays whenever it becomes active.</summary>
    [Wired] public bool Autoplay { get; set; } = true;

    /// <summary>New particles a second.</summary>
    [Wired] public float Rate { get; set; }

    /// <summary>Particles made at once when it begins.</summary>
    [Wired] public int Burst { get; set; }

    /// <summary>Seconds until it makes no more; 0 goes on for ever.</summary>
    [Wired] public float Duration { get; set; }

    /// <summary>Seconds that a particle lives, at least and at most.</summary>
    [Wired] public Vector2 Lifetime { get; set; } = Vector2.One;

    /// <summary>Units a second, at least and at most.</summary>
    [Wired] public Vector2 Speed { get; set; }

    /// <summary>Degrees from the right, counted towards up.</summary>
    [Wired] public float Direction { get; set; } = 90;

    /// <summary>Degrees between the outermost directions.</summary>
    [Wired] public float Spread { get; set; }

    /// <summary>The rectangle around the object where particles begin.</summary>
    [Wired] public Vector2 Area { get; set; }

    /// <summary>Change of speed a second, such as weight or wind.</summary>
    [Wired] public Vector2 Pull { get; set; }

    /// <summary>Width in units, at least and at most.</summary>
    [Wired] public Vector2 Width { get; set; } = new(10);

    /// <summary>The size at the end, as a share of that at the start.</summary>
    [Wired] public float Growth { get; set; } = 1;

    /// <summary>Degrees a second, at least and at most.</summary>
    [Wired] public Vector2 Spin { get; set; }

    [Wired] public Colour Colour { get; set; } = Colour.White;

    [Wired] public Colour EndColour { get; set; } = Colour.White.WithAlpha(0);

    /// <summary>Particles stay behind when the object moves.</summary>
    [Wired] public bool StaysBehind { get; set; }

    /// <summary>Whether it makes particles. Others may still fly when it has stopped.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Particles that fly at the moment.</summary>
    public int Count => count;

    public void Play(bool withChildren = true) => ForAll(withChildren, static e => e.Begin());

    /// <summary>Makes no more particles; those that fly live on.</summary>
    public void Stop(bool withChildren = true) => ForAll(withChildren, static e => e.IsPlaying = false);

    public void StopAndClear(bool withChildren = true) => ForAll(withChildren, static e => (e.IsPlaying, e.count) = (false, 0));

    internal static void RunAll() => all.Run();

    internal static void Reset() => all.Clear();

    internal override void Draw(WorldView view)
    {
        if (count == 0 || Sprite == null)
            return;
        var place = Transform.WorldMatrix * view.ToPixels;
        var (right, up) = (new Vector2(place.M11, place.M12), new Vector2(place.M21, place.M22));
        var origin = StaysBehind ? view.ToPixels : place;
        var material = MaterialOf(0);
        var look = material?.Look ?? Look.Plain;
        var shape = new Vector2(1, Sprite.Size.Y / Sprite.Size.X) / 2;
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var i = 0; i < count; i++)
        {
            ref var p = ref particles[i];
            var age = p.Age / p.Life;
            var middle = Vector3.Transform(p.Place, origin);
            var size = p.Width * (1 + ((Growth - 1) * age)) * shape;
            var (sine, cosine) = MathF.SinCos(p.Angle);
            var across = ((right * cosine) + (up * sine)) * size.X;
            var along = ((up * cosine) - (right * sine)) * size.Y;
            var centre = new Vector2(middle.X, middle.Y);
            corners[0] = centre - across - along;
            corners[1] = centre - across + along;
            corners[2] = centre + across + along;
            corners[3] = centre + across - along;
            var level = Sprite.Level(across.Length() * 2 / Sprite.Size.X);
            view.Batcher.Quad(level.Texture, corners, level.Low, level.High, look.Tinted(Colour.Lerp(Colour, EndColour, age)), material);
        }
    }

    protected override void HandleEnabled()
    {
        base.HandleEnabled();
        all.Add(this);
        if (Autoplay)
            Begin();
    }

    protected override void HandleDisabled()
    {
        base.HandleDisabled();
        all.Remove(this);
        (IsPlaying, count) = (false, 0);
    }

    private static float Between(Vector2 range) => Chance.Range(range.X, range.Y);

    private void ForAll(bool withChildren, Action<ParticleEffect> act)
    {
        if (!withChildren)
        {
            act(this);
            return;
        }

        var effects = new List<ParticleEffect>();
        Object.GetAll(effects);
        foreach (var effect in effects)
            act(effect);
    }

    private void Begin()
    {
        if (!IsActiveAndEnabled)
            return;
        (IsPlaying, playedFor, owed) = (true, 0, 0);
        for (var i = 0; i < Burst; i++)
            Make(0);
    }

    private void RunFrame()
    {
        var seconds = Clock.Delta;
        Move(seconds);
        if (!IsPlaying)
            return;
        playedFor += seconds;
        if (Duration > 0 && playedFor >= Duration)
            IsPlaying = false;

        // Spread over the frame, so that fast ones leave an even trail.
        for (owed += Rate * seconds; owed >= 1; owed--)
            Make((owed - 1) / Rate);
    }

    private void Move(float seconds)
    {
        for (var i = count - 1; i >= 0; i--)
        {
            ref var p = ref particles[i];
            p.Age += seconds;
            if (p.Age >= p.Life)
            {
                p = particles[--count];
                continue;
            }

            p.Speed += p.Pull * seconds;
            p.Place += p.Speed * seconds;
            p.Angle += p.Spin * seconds;
        }
    }

    private void Make(float age)
    {
        if (count == particles.Length)
        {
            if (count >= MostParticles)
                return;
            Array.Resize(ref particles, Math.Min(MostParticles, Math.Max(16, count * 2)));
        }

        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(Direction + Chance.Range(-Spread / 2, Spread / 2)));
        var speed = new Vector3(cosine, sine, 0) * Between(Speed);
        var place = new Vector3(Chance.Range(-Area.X, Area.X) / 2, Chance.Range(-Area.Y, Area.Y) / 2, 0);
        var pull = new Vector3(Pull, 0);
        if (StaysBehind)
        {
            ref readonly var world = ref Transform.WorldMatrix;
            (place, speed, pull) =
                (Vector3.Transform(place, world), Vector3.TransformNormal(speed, world), Vector3.TransformNormal(pull, world));
        }

        particles[count++] = new Particle
        {
            Place = place + (speed * age),
            Speed = speed,
            Pull = pull,
            Width = Between(Width),
            Spin = float.DegreesToRadians(Between(Spin)),
            Life = Math.Max(0.001f, Between(Lifetime)),
            Age = age,
        };
    }

    private struct Particle
    {
        public Vector3 Place;
        public Vector3 Speed;
        public Vector3 Pull;
        public float Width;
        public float Angle;
        public float Spin;
        public float Age;
        public float Life;
    }
}
