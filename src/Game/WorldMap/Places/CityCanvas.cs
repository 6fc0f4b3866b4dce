/*
 * Adds to the common city view what belongs to a player's home: shield, scout protection, a rally
 * sign and the owner's title medal. SetCity lets the base store the city and then fills these in;
 * later the rally sign follows rally events, and the protection renews itself by a timer.
 */
namespace Solvane.Game.WorldMap;

/// <summary>A player's home on the map.</summary>
public sealed class CityCanvas : CityBaseCanvas
{
    private const int MostLevels = 25;

    [Wired] private List<Sprite> pictures = [];
    [Wired] private SceneObject shield = null!;
    [Wired] private SceneObject antiScout = null!;
    [Wired] private SceneObject rallySpinner = null!;
    [Wired] private Image titleMedalIcon = null!;

    public CityCanvas() => this.Follow(hub => hub.RallyEvent, UpdateRallySpinner);

    public override void SetCity(Player player, City shown)
    {
        base.SetCity(player, shown);
        UpdateProtection();
        UpdateRallySpinner();
        titleMedalIcon.Object.SetActive(player.Title != null);
        if (player.Title is { } title)
            SpriteResourceUtils.SetTitleSprite(TitleUtils.GetLook(title).Sprite, titleMedalIcon);
    }

    /// <summary>
    /// A city without a headquarters counts as level 1.
    /// </summary>
    protected override int GetLevel(City shown) => shown.GetStructureByBuildingType(StructureType.Headquarters)?.Level ?? 1;

    /// <summary>
    /// With five pictures, levels 1 to 5 take the first and 21 to 25 the last; higher levels stay
    /// at the last. The list must not be empty.
    /// </summary>
    protected override Sprite GetPicture(City shown, int level) => GetStep(pictures, level, MostLevels);

    protected override Colour GetRingColour(PlayerAlignmentType alignment) => alignment switch
    {
        PlayerAlignmentType.Friendly => ColorUtils.cityRingFriendlyColor,
        PlayerAlignmentType.NonAggression => ColorUtils.cityRingNAPColor,
        _ => ColorUtils.cityRingEnemyColor,
    };

    /// <summary>Shows shield and scout protection, and comes back when the first of them ends: no event tells of that.</summary>
    private void UpdateProtection()
    {
        if (city == null)
            return;
        (bool hasShield, bool hasAntiScout) = (city.HasShield(), city.HasAntiScout());
        shield.SetActive(hasShield);
        antiScout.SetActive(hasAntiScout);
        // The bar's background is hidden under a shield, so it has to be looked at again when the
        // shield ends.
        ShowHealth();
        // MaxValue stands for no end, and nothing is scheduled if neither protection runs. For an
        // end at 1000 and a server time of 940 it comes back after 61 seconds, one past the end.
        long end = Math.Min(hasShield ? city.ShieldExpireTime : long.MaxValue, hasAntiScout ? city.AntiScoutExpireTime : long.MaxValue);
        if (end < long.MaxValue)
            Schedule(nameof(UpdateProtection), end - TimerManager.GetServerTimeSeconds() + 1, UpdateProtection);
    }

    /// <summary>Shows to allies where one of them gathers troops.</summary>
    private void UpdateRallySpinner()
    {
        if (city == null)
            return;
        Player? viewer = Player.GetCurrentPlayer();
        // The viewer must have an alliance, or two players without one could pass for allies.
        bool isAlly = viewer?.HasAlliance() == true && city.Owner?.GetAllianceUid() == viewer.GetAllianceUid();
        rallySpinner.SetActive(isAlly && viewer!.Controller?.GetRallyCache()?.GetBriefingRally(city.X, city.Y) != null);
    }
}
