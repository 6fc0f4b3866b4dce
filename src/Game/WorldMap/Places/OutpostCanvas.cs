namespace Solvane.Game.WorldMap;

/// <summary>An outpost on the map.</summary>
public sealed class OutpostCanvas : CityBaseCanvas
{
    private const int MostLevels = 20;

    [Wired] private List<Sprite> strategicPictures = [];
    [Wired] private List<Sprite> harvestPictures = [];
    [Wired] private SceneObject demolishIcon = null!;

    /// <summary>
    /// In another alphabet the letter of an outpost is another one. The language may also change while the map is hidden.
    /// </summary>
    public OutpostCanvas()
    {
        this.WhenLanguageChanges(WriteOwner);
        WhileEnabled(WriteOwner, () => { });
    }

    public override void SetCity(Player player, City shown)
    {
        base.SetCity(player, shown);
        demolishIcon.SetActive(shown.IsDemolishing());
    }

    protected override int GetLevel(City shown) => shown.GetOutpostStructure()?.Level ?? 1;

    protected override Sprite GetPicture(City shown, int level) =>
        GetStep(IsStrategic(shown) ? strategicPictures : harvestPictures, level, MostLevels);

    protected override Colour GetRingColour(PlayerAlignmentType alignment) => alignment switch
    {
        PlayerAlignmentType.Friendly => ColorUtils.outpostRingFriendlyColor,
        PlayerAlignmentType.NonAggression => ColorUtils.outpostRingNAPColor,
        _ => ColorUtils.outpostRingEnemyColor,
    };

    protected override bool IsNamedAsOwn(Player owner, PlayerAlignmentType alignment) => alignment == PlayerAlignmentType.Friendly;

    /// <summary>Players tell their own outposts apart by the first letter.</summary>
    protected override string GetOwnerName(Player player, City shown) =>
        player.IsCurrentPlayer() && shown.GetDisplayName() is { Length: > 0 } name
            ? $"{base.GetOwnerName(player, shown)} ({Label.Escape(name[..1])})"
            : base.GetOwnerName(player, shown);

    private static bool IsStrategic(City shown) => shown.GetOutpostStructure()?.IsStrategicOutpost() == true;
}
