/*
 * Shows one hero's card during a battle replay: portrait, name, level and a health bar. Init must
 * come first, as it restores colours, fills the bar and makes the card visible. ShowHealth then
 * moves the bar and plays the death once, Stamp drops a mark of the hero's fate on the card, and
 * Leave removes that mark and hides the card again.
 */
namespace Solvane.Game.Marches;

/// <summary>The card of a hero who fights when the troops are gone.</summary>
public sealed class CombatHero : Component
{
    private const float SliderMoveTime = 0.5f;
    private const float StampDelayTime = 0.5f;
    private const float StampZoomScaleTime = 0.5f;
    private const float StampColorFadeTime = 1.5f;
    private const float StampZoomScale = 20;

    [Wired] private Image heroImage = null!;
    [Wired] private Image backgroundImage = null!;
    [Wired] private Label heroName = null!;
    [Wired] private Label heroLevel = null!;
    [Wired] private Slider heroHealth = null!;
    [Wired] private Image sliderBackgroundImage = null!;
    [Wired] private Image stampTemplate = null!;

    private SceneObject? stamp;
    private bool isShownDead;

    /// <summary>
    /// Init whitens these same graphics that ShowHealth hands to CombatUnit.Die, so a part added
    /// here takes part in both.
    /// </summary>
    private Graphic[] Parts => [backgroundImage, heroImage, heroName, heroLevel, sliderBackgroundImage];

    public void Init(MarchHero hero)
    {
        foreach (Graphic part in Parts)
            part.Colour = Colour.White;
        isShownDead = false;
        SpriteResourceUtils.SetBundleSprite(EnumUtils.GetHeroLargeAvatarSpriteName((HeroAvatarType)hero.icon), heroImage);
        heroName.Text = Label.Escape(HeroContext.GetName(hero.name));
        heroLevel.Text = SharedTextUtils.ToString(hero.level);
        heroHealth.Value = 1;
        Object.SetActive(true);
    }

    public void Leave()
    {
        SceneObject.Destroy(stamp);
        stamp = null;
        Object.SetActive(false);
    }

    /// <param name="share">What is left of the health.</param>
    public void ShowHealth(float share)
    {
        heroHealth.ValueTo(share, SliderMoveTime).Eased(Ease.InOutQuad);
        // The bar still moves on a repeated call with 0, but isShownDead keeps the death from
        // starting twice.
        if (share > 0 || isShownDead)
            return;
        isShownDead = true;
        CombatUnit.Die(Parts, [], [heroImage]);
    }

    /// <summary>What has become of the hero is stamped on the card.</summary>
    public void Stamp(bool isCaptured)
    {
        Image mark = SceneObject.Clone(stampTemplate, Transform);
        stamp = mark.Object;
        mark.Sprite = SpriteResourceUtils.GetBundleSprite(isCaptured ? "hero_status_captured" : "hero_status_dead");
        (mark.Colour, mark.Transform.LocalScale) = (Colour.White.WithAlpha(0), new Vector3(StampZoomScale));
        stamp.SetActive(true);
        // Shrinking from 20 to 1 and fading in both start at 0.5 s. The stamp reaches full size at
        // 1 s, where Slam shakes the card, while its colour goes on filling in until 2 s.
        new Sequence()
            .Insert(StampDelayTime, mark.Transform.ScaleTo(1, StampZoomScaleTime).Eased(Ease.OutQuad).OnComplete(Slam))
            .Insert(StampDelayTime, mark.ColourTo(Colour.White, StampColorFadeTime).Eased(Ease.OutQuad));
    }

    private void Slam()
    {
        Transform.ShakePosition(new Vector3(40, 40, 0), 0.5f, vibrato: 20, randomness: 50);
        SoundManager.instance?.PlaySlam1SFX();
    }
}
