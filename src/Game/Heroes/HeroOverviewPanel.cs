/*
 * Fills in portrait, rank, name and level, then settles two things independently: whether the edit
 * button is on, and whether the portrait is tinted under a state icon. The first depends on the
 * hero passed to Init, the second on HeroContext.StateSprite alone.
 */
namespace Solvane.Game.Heroes;

/// <summary>The hero in person: portrait, rank, name and level.</summary>
public sealed class HeroOverviewPanel : Component
{
    private static readonly Colour heroImageUnavailableColour = new(0.41f, 0.49f, 0.74f);

    [Wired] private Label heroRank = null!;
    [Wired] private Label heroName = null!;
    [Wired] private Label heroLevel = null!;
    [Wired] private Button heroEditButton = null!;
    [Wired] private Image heroEditButtonIcon = null!;
    [Wired] private Image heroPortrait = null!;
    [Wired] private Image heroStateIcon = null!;
    [Wired] private Material unavailableMaterial = null!;

    /// <param name="hero">Null while an enemy holds it.</param>
    public void Init(Hero? hero)
    {
        // A captured hero is passed as null, so its looks come from HeroContext.Shown. If that is
        // null too, the earlier texts and portrait stay, while button and state are still updated.
        if ((hero ?? HeroContext.Shown) is { } shown)
        {
            heroRank.Text = HeroContext.GetRank(shown.Level);
            heroName.Text = HeroContext.GetName(shown);
            heroLevel.Text = SharedTextUtils.ToString(shown.Level);
            SpriteResourceUtils.SetBundleSprite(EnumUtils.GetHeroLargeAvatarSpriteName((HeroAvatarType)shown.Icon), heroPortrait);
        }

        // Comparing with false lets null count as no: to be edited, the hero has to be present and
        // not away.
        bool canEdit = hero?.IsAway() == false;
        ButtonUtils.ChangeButtonType(canEdit ? ButtonType.SecondaryActiveSmall : ButtonType.DisabledSmall, heroEditButton);
        heroEditButtonIcon.Colour = canEdit ? Colour.White : TextUtils.inactiveColor;
        OffNote.Set(heroEditButton, HeroContext.Obstacle);
        ShowState(HeroContext.StateSprite);
    }

    /// <summary>A hero who cannot lead is grey, with a sign that says why.</summary>
    private void ShowState(string? sprite)
    {
        heroStateIcon.Object.SetActive(sprite != null);
        heroPortrait.Material = sprite == null ? null : unavailableMaterial;
        heroPortrait.Colour = sprite == null ? Colour.White : heroImageUnavailableColour;
        if (sprite != null)
            SpriteResourceUtils.SetBundleSprite(sprite, heroStateIcon);
    }
}
