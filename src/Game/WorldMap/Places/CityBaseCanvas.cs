/*
 * Draws one pooled city or outpost with its picture, side colours, owner, alliance tag, level and
 * health bar. SetCity stores owner and city first and then fills the view from them, while
 * subclasses supply level, picture and ring colour through the abstract methods. After that, city
 * and structure events and a minute timer refresh level and health, and the tag may arrive later
 * through an AllianceContainer. Deactivate drops the city and that subscription, so code that can
 * run in between tests city for null.
 */
using System.Globalization;

namespace Solvane.Game.WorldMap;

/// <summary>A city or an outpost on the map: whose it is, how strong, and what is wrong with it.</summary>
public abstract class CityBaseCanvas : SimplePoolableObject
{
    // Even a city that is nearly lost shows a part of its bar.
    private const float LeastHealthShown = 0.125f;

    private static readonly Colour wholeColour = Colour.White;
    private static readonly Colour damagedColour = ColorUtils.FromRGBHex(0x9A7F76);

    // On the ground, in the colours of the owner's side.
    [Wired] protected SpriteRenderer circleRenderer = null!;
    [Wired] protected SpriteRenderer? borderRenderer;
    [Wired] private SpriteRenderer cityRenderer = null!;
    [Wired] private SpriteRenderer outlineRenderer = null!;

    [Wired] protected SpriteRenderer worldStructureRenderer = null!;
    [Wired] private Material enemyLook = null!;
    [Wired] private Material partnerLook = null!;
    [Wired] private SceneObject worldStructureSmoke = null!;

    [Wired] protected Label ownerText = null!;
    [Wired] private Label allianceText = null!;
    [Wired] private Label levelText = null!;
    [Wired] private Image ownerIcon = null!;
    [Wired] private Image namePlate = null!;
    [Wired] private Image healthBarBG = null!;
    [Wired] private Image healthBarFill = null!;

    protected City? city;
    private Player? owner;

    /// <summary>
    /// The container whose AllianceRetrieved is being listened to, or null when no tag is awaited.
    /// Change it through AwaitAlliance, or the old handler stays attached.
    /// </summary>
    private AllianceContainer? container;

    protected CityBaseCanvas()
    {
        this.Listen(hub => hub.CityEvent, (_, args) => OnCityEvent(args));
        this.Listen(hub => hub.StructureEvent, (_, args) =>
        {
            if (city != null && args.Structure.City == city)
                UpdateLevel(city);
        });
        this.EachMinute(ShowHealth);
    }

    /// <summary>The health that the bar tells of.</summary>
    public int SeenHealth { get; private set; }

    public City? GetCity() => city;

    /// <summary>Whether it shows this very record.</summary>
    public bool IsCity(City other) => city == other;

    /// <summary>
    /// The fields must be set before the rest, because WriteOwner and ShowHealth read them and not
    /// the parameters. An override that needs city has to call this first.
    /// </summary>
    public virtual void SetCity(Player player, City shown)
    {
        (owner, city) = (player, shown);
        SetPosition(shown.X, shown.Y);
        UpdateAlliance(player);
        UpdateVisualAlignment(player);
        WriteOwner();
        UpdateLevel(shown);
        ShowHealth();
    }

    /// <summary>Brings the bar up to date.</summary>
    public void ShowHealth()
    {
        if (city == null)
            return;
        // Without a map controller to ask, the city's own display health counts.
        SeenHealth = WorldMapController.Get()?.GetSeenHealth(city) ?? city.GetDisplayHealth();
        float share = city.MaxHealth == 0 ? 0 : (float)SeenHealth / city.MaxHealth;
        healthBarBG.Object.SetActive(!city.HasShield());
        // Full is judged by Health, the part below it by SeenHealth. Half of the health fills
        // 0.125 + 0.5 * 0.875 = 0.5625 of the bar, and a share of 0 still fills 0.125.
        healthBarFill.FillAmount = city.Health == city.MaxHealth ? 1
            : city.MaxHealth == 0 ? 0
            : LeastHealthShown + (share * (1 - LeastHealthShown));
        SetDamaged(share < City.CityCriticalHealthPercent / 100);
    }

    public override void Deactivate()
    {
        base.Deactivate();
        // An answer that comes after the object went back to the pool would otherwise write its
        // tag over the next city shown here.
        AwaitAlliance(null);
        (owner, city) = (null, null);
    }

    protected abstract int GetLevel(City shown);

    protected abstract Sprite GetPicture(City shown, int level);

    protected abstract Colour GetRingColour(PlayerAlignmentType alignment);

    /// <summary>Whether the owner's name has the colour of the player's own.</summary>
    protected virtual bool IsNamedAsOwn(Player owner, PlayerAlignmentType alignment) => owner.IsCurrentPlayer();

    /// <summary>
    /// Does nothing while no city is set, so a subclass may call it at any time to write the name
    /// anew.
    /// </summary>
    protected void WriteOwner()
    {
        if (owner != null && city != null)
            ownerText.Text = GetOwnerName(owner, city);
    }

    protected virtual string GetOwnerName(Player player, City shown) => PlayerTexts.GetName(player);

    /// <summary>What a kind has for its highest levels comes last.</summary>
    protected static Sprite GetStep(List<Sprite> pictures, int level, int mostLevels) =>
        pictures[Math.Clamp((level - 1) * pictures.Count / mostLevels, 0, pictures.Count - 1)];

    private void UpdateLevel(City shown)
    {
        int level = GetLevel(shown);
        levelText.Text = level.ToString(CultureInfo.InvariantCulture);
        worldStructureRenderer.Sprite = GetPicture(shown, level);
    }

    /// <summary>
    /// Runs from SetCity alone, so a changed relation to the owner shows when the city is set
    /// again. While there is no current player, owners count as enemies.
    /// </summary>
    private void UpdateVisualAlignment(Player owner)
    {
        PlayerAlignmentType alignment = Player.GetCurrentPlayer()?.GetAlignmentWith(owner) ?? PlayerAlignmentType.Enemy;
        CityColours colours = CityColours.Of(alignment);
        (cityRenderer.Colour, outlineRenderer.Colour, circleRenderer.Colour) = (colours.Centre, colours.Outline, GetRingColour(alignment));
        if (borderRenderer != null)
            borderRenderer.Colour = colours.Border;
        (allianceText.Colour, namePlate.Colour, healthBarBG.Colour, healthBarFill.Colour) =
            (colours.Alliance, colours.Border, colours.BarBackground, colours.Bar);
        ownerText.Colour = IsNamedAsOwn(owner, alignment) ? ColorUtils.ownerTextFriendlyColor : Colour.White;
        worldStructureRenderer.SharedMaterials = alignment switch
        {
            PlayerAlignmentType.Friendly => [],
            PlayerAlignmentType.NonAggression => [partnerLook],
            _ => [enemyLook],
        };
        MarchResources pictures = ResourceManager.GetMarchResources();
        // The player's own city is friendly too, but the guard lets it fall through to null, and
        // the icon is then hidden.
        ownerIcon.Sprite = alignment switch
        {
            PlayerAlignmentType.Friendly when !owner.IsCurrentPlayer() => pictures.worldIconAlliance,
            PlayerAlignmentType.NonAggression => pictures.worldIconNAP,
            _ => null,
        };
        ownerIcon.Object.SetActive(ownerIcon.Sprite != null);
    }

    /// <summary>The tag may have to be asked for.</summary>
    private void UpdateAlliance(Player owner)
    {
        // Only an owner who has an alliance but no known tag leads to a container. If that can
        // name the alliance at once, its tag is shown and nothing is awaited; otherwise the plate
        // stays hidden until OnAllianceRetrieved.
        string? tag = PlayerTexts.GetAllianceTag(owner);
        AllianceContainer? unknown = owner.HasAlliance() && string.IsNullOrEmpty(tag)
            ? SharedAllianceUtils.GetAllianceContainer(owner.GetAllianceUid())
            : null;
        Alliance? known = unknown?.LookupAlliance();
        AwaitAlliance(known == null ? unknown : null);
        ShowTag(known?.Tag ?? tag);
    }

    private void AwaitAlliance(AllianceContainer? unknown)
    {
        // The old subscription goes before the new one is made, so at most one container is
        // listened to. Null just ends the waiting.
        container?.AllianceRetrieved.Remove(OnAllianceRetrieved);
        container = unknown;
        container?.AllianceRetrieved.Add(OnAllianceRetrieved);
    }

    private void OnAllianceRetrieved(object? sender, Alliance alliance)
    {
        // One answer is enough, so the handler takes itself off before it shows the tag.
        AwaitAlliance(null);
        ShowTag(alliance.Tag);
    }

    private void ShowTag(string? tag)
    {
        // Without a tag the text below becomes a bare pair of brackets, which hiding the object
        // keeps out of sight.
        allianceText.Object.SetActive(!string.IsNullOrEmpty(tag));
        allianceText.Text = Label.Escape($"[{tag}]");
    }

    private void OnCityEvent(CityEventArgs args)
    {
        // Compared by id, so an event that carries another record of the same city counts as well.
        // The level is then read from the event's record, the health from the one held here.
        if (city == null || args.City.GetUniqueId() != city.GetUniqueId())
            return;
        if (args.EventType is CityEventType.Damaged or CityEventType.Healed)
            ShowHealth();
        else if (args.EventType == CityEventType.OutpostUpgraded)
            UpdateLevel(args.City);
    }

    private void SetDamaged(bool damaged)
    {
        worldStructureRenderer.Colour = damaged ? damagedColour : wholeColour;
        worldStructureSmoke.SetActive(damaged);
    }
}
