namespace Solvane.Game.WorldMap;

/// <summary>A city or an outpost on the map.</summary>
public abstract class CityBaseCanvas : SimplePoolableObject
{
    [Wired] protected SpriteRenderer picture = null!;
    [Wired] protected Label ownerText = null!;
    [Wired] private List<Sprite> pictures = [];

    protected City? city;

    public City? GetCity() => city;

    /// <summary>Whether it shows this very record.</summary>
    public bool IsCity(City other) => city == other;

    public virtual void SetCity(Player player, City shown)
    {
        city = shown;
        SetPosition(shown.X, shown.Y);
        int step = (GetLevel(shown) - 1) * pictures.Count / MostLevels;
        picture.Sprite = pictures[Math.Clamp(step, 0, pictures.Count - 1)];
        string tag = player.AllianceTag is { Length: > 0 } alliance ? $"[{alliance}] " : "";
        ownerText.Text = Label.Escape(tag + player.GetDisplayName());
        ownerText.Colour = Player.GetCurrentPlayer()?.GetAlignmentWith(player) switch
        {
            PlayerAlignmentType.Friendly => ColorUtils.allianceTextFriendlyColor,
            PlayerAlignmentType.NonAggression => ColorUtils.allianceTextNAPColor,
            _ => ColorUtils.allianceTextEnemyColor,
        };
    }

    public override void Deactivate()
    {
        base.Deactivate();
        city = null;
    }

    protected abstract int MostLevels { get; }

    protected abstract int GetLevel(City shown);
}
