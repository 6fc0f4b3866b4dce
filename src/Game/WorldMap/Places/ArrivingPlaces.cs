namespace Solvane.Game.WorldMap;

/// <summary>Places that come onto the map at the same moment fade in together.</summary>
internal sealed class ArrivingPlaces
{
    private const float FadeTime = 0.35f;

    private readonly List<SpriteRenderer> pictures = [];
    private readonly List<CanvasGroup> plates = [];
    private float opacity;

    public ArrivingPlaces(SceneObject map) => Tween.To(() => opacity, Show, 1, FadeTime).BindTo(map);

    /// <summary>Whoever comes now is too late for it.</summary>
    public bool HasBegun => opacity > 0;

    public void Add(IWorldMapPoolable place)
    {
        (int firstPicture, int firstPlate) = (pictures.Count, plates.Count);
        place.GetSceneObject().GetAll(pictures, inactive: true);
        place.GetSceneObject().GetAll(plates, inactive: true);
        Show(firstPicture, firstPlate);
    }

    private void Show(float share)
    {
        opacity = share;
        Show(0, 0);
    }

    private void Show(int firstPicture, int firstPlate)
    {
        for (int i = firstPicture; i < pictures.Count; i++)
            pictures[i].Opacity = opacity;
        for (int i = firstPlate; i < plates.Count; i++)
        {
            plates[i].Alpha = opacity;
            // A still map pays nothing for it.
            plates[i].Enabled = opacity < 1;
        }
    }
}
