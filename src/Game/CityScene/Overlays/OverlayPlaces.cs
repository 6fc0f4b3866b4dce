namespace Solvane.Game.CityScene;

/// <summary>
/// Keeps what floats over the city readable from far away: it shrinks less than the city does, and none covers another. What finds no room,
/// or comes to lie under the HUD or beyond the edge, withdraws, so that no half of it looks out. In a narrow window, where the HUD is small
/// beside the city, its size lies between both.
/// </summary>
public sealed class OverlayPlaces
{
    private const float NaturalZoom = 300;
    private const float Share = 0.75f;

    private static readonly Dictionary<OverlayRank, Leeway> leeways = new()
    {
        [OverlayRank.News] = new Leeway(Aside: 0.3f, Up: 1, Down: 0),
        [OverlayRank.Pin] = new Leeway(Aside: 0.3f, Up: 0.3f, Down: 0.1f),
        [OverlayRank.Selected] = new Leeway(Aside: 0.5f, Up: 1, Down: 0),
        [OverlayRank.Plate] = new Leeway(Aside: 0.5f, Up: 1, Down: 0),
        [OverlayRank.Message] = new Leeway(Aside: 1, Up: 1, Down: 0),
    };

    private readonly List<FloatingPlace> all = [];
    private readonly List<FloatingPlace> shown = [];
    private readonly FreeRoom room = new();
    private float factor = 1;
    private int looked;
    private int arranged;

    /// <summary>From now on the panel has a place; destroyed ones are forgotten.</summary>
    public void Add<T>(T panel)
        where T : Component, ICityOverlay
    {
        all.RemoveAll(place => place.IsGone);
        all.Add(new FloatingPlace(panel, panel, factor));
    }

    /// <param name="panel">One that was added.</param>
    /// <param name="home">What it belongs to.</param>
    public void Put(Component panel, Vector3 home) => all.Find(place => place.Panel == panel.Transform)?.Put(home);

    /// <summary>Follows the zoom. Of the HUD one panel takes heed in each frame, which is soon enough for the eye.</summary>
    public void MakeRoom(Camera camera)
    {
        if (all.Count == 0)
            return;
        float wanted = MathF.Pow(camera.Size / NaturalZoom, Share) * MathF.Sqrt(CoreCanvasScene.Current?.GetCanvas().ShareOfHeight ?? 1);
        if (factor != wanted)
        {
            factor = wanted;
            foreach (FloatingPlace one in all)
                one.Resize(factor);
        }

        looked = (looked + 1) % all.Count;
        all[looked].Look(camera);
        int state = GetState();
        if (state != arranged)
            Arrange();
        arranged = state;
        foreach (FloatingPlace one in all)
            one.Move(Clock.Delta);
    }

    /// <summary>Changes with all that decides who is in whose way.</summary>
    private int GetState()
    {
        var state = default(HashCode);
        state.Add(factor);
        foreach (FloatingPlace one in all)
        {
            if (!one.IsShown)
                continue;
            state.Add(one.Home);
            state.Add(one.Overlay.Extent);
        }

        return state.ToHashCode();
    }

    private void Arrange()
    {
        room.Clear();
        shown.Clear();
        foreach (FloatingPlace one in all)
        {
            if (one.IsShown)
                shown.Add(one);
            else
                one.Leave();
        }

        // The same ones give way each time.
        shown.Sort(static (place, other) => place.Order.CompareTo(other.Order));
        for (int i = 0; i < shown.Count; i++)
        {
            FloatingPlace one = shown[i];
            // Two plates over one building take turns there.
            if (i > 0 && shown[i - 1].Overlay.Rank == one.Overlay.Rank && shown[i - 1].Home == one.Home)
                one.JoinWith(shown[i - 1]);
            else
                one.Settle(room.Claim(one.GetArea(), leeways[one.Overlay.Rank]));
        }
    }
}
