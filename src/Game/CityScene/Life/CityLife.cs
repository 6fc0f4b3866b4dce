namespace Solvane.Game.CityScene;

/// <summary>What moves on structures of one kind.</summary>
public sealed class StructureProps
{
    /// <summary>The subtype of the structures.</summary>
    [Wired] public string structure = "";

    /// <summary>A copy of it stands on each of them.</summary>
    [Wired] public SceneObject template = null!;
}

/// <summary>Everything that moves in the city for decoration only. It rests while another view is shown.</summary>
public sealed class CityLife : Component
{
    /// <summary>Stands for a subtype where something is being built.</summary>
    public const string BuildingSite = "construction";

    private static readonly SingleComponent<CityLife> single = new();

    [Wired] private List<StructureProps> props = [];

    private readonly List<SceneObject> added = [];
    private bool isShown = true;

    /// <summary>Null outside the game scene.</summary>
    public static CityLife? Get() => single.Instance;

    public void Show(bool shown)
    {
        if (shown == isShown)
            return;
        isShown = shown;
        Object.SetActive(shown);
        added.RemoveAll(target => target.IsGone());
        foreach (SceneObject one in added.ToArray())
            one.SetActive(shown);
    }

    /// <summary>Puts onto a structure what moves there.</summary>
    public void Dress(Transform model, string subtype)
    {
        if (props.Find(one => one.structure == subtype) is not { } found)
            return;
        SceneObject put = SceneObject.Clone(found.template, model);
        Prepare(put);
        put.SetActive(isShown);
        added.RemoveAll(target => target.IsGone());
        added.Add(put);
    }

    protected override void HandleCreated()
    {
        single.Take(this);
        Prepare(Object);
    }

    private static void Prepare(SceneObject props)
    {
        var animators = new List<Animator>();
        props.GetAll(animators, inactive: true);
        animators.ForEach(one => one.Prepare());
    }
}
