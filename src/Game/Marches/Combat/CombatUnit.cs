/*
 * Shows one ReplayUnit as a card with picture, name, number and health bar. CombatSidePanel calls
 * Init, then Enter, then ShowLosses after each round, once the unit's CurrentValue has been
 * lowered. Enter has to follow Init, because Init may move the number and Enter takes the place it
 * finds as the one to return to. Die works only on the graphics it is given and keeps no state, so
 * its caller sees to it that it plays once.
 */
namespace Solvane.Game.Marches;

/// <summary>The card of all troops of one kind in a battle that is watched.</summary>
public sealed class CombatUnit : Component
{
    private const float PanelMoveTime = 1;
    private const float SliderMoveTime = 0.5f;
    private const float DeathFadeTime = 0.5f;
    private const float DeathFlashInterval = 0.15f;
    private const int DeathFlashes = 3;
    private const float NarrowCountRise = 40;

    internal static readonly Colour DeathColor = new(0.6f, 0.2f, 0.2f);

    [Wired] private Image backgroundImage = null!;
    [Wired] private Image unitImage = null!;
    [Wired] private Label unitName = null!;
    [Wired] private Label unitCount = null!;
    [Wired] private Slider unitHealth = null!;
    [Wired] private Image sliderBackgroundImage = null!;
    [Wired] private Image sliderFillImage = null!;

    private ReplayUnit unit = null!;
    private bool isShownDead;

    /// <param name="shown">Who they are.</param>
    /// <param name="style">The colours of their side; null for the player's own.</param>
    /// <param name="isNarrow">There is no room for their name.</param>
    internal void Init(ReplayUnit shown, Material? style, bool isNarrow)
    {
        unit = shown;
        SpriteResourceUtils.SetTroopPicture(shown.Unit.subtype, unitImage);
        unitName.Text = LanguageContext.GetServerLanguageEntry(shown.Unit.Name) ?? "";
        unitCount.Text = TextUtils.DisplayShortenedValue(shown.InitialValue);
        unitHealth.Value = 1;
        sliderBackgroundImage.Material = sliderFillImage.Material = style;
        if (!isNarrow)
            return;
        unitName.Object.SetActive(false);
        // Added to the present place, so a second narrow Init on the same card would raise the
        // number by another 40.
        unitCount.UIRect!.AnchoredPosition += new Vector2(0, NarrowCountRise);
        unitHealth.UIRect!.OffsetHigh = unitHealth.UIRect!.OffsetHigh with { X = unitCount.UIRect!.AnchoredPosition.X };
    }

    /// <summary>Health and number come in after the card, from the side where the troops come from.</summary>
    public void Enter(float offset)
    {
        foreach (UIRect part in new[] { unitHealth.UIRect!, unitCount.UIRect! })
        {
            // Read before the shift; while an earlier slide was still running, this would be a
            // place on the way and not the true one.
            Vector2 rest = part.AnchoredPosition;
            part.AnchoredPosition = rest + new Vector2(offset, 0);
            part.AnchoredTo(rest, PanelMoveTime).Eased(Ease.OutQuint).Delay(PanelMoveTime / 2);
        }
    }

    public void ShowLosses()
    {
        unitCount.Text = TextUtils.DisplayShortenedValue(unit.CurrentValue);
        unitHealth.ValueTo((float)unit.CurrentValue / unit.InitialValue, SliderMoveTime).Eased(Ease.InOutQuad);
        if (unit.CurrentValue > 0 || isShownDead)
            return;
        isShownDead = true;
        // The bar's fill is left out, as the slider runs down to 0 anyway. The texts fade and must
        // not flash too, since each flash ends at full alpha.
        Die([backgroundImage, unitImage, sliderBackgroundImage], [unitName, unitCount],
            [backgroundImage, unitImage, sliderBackgroundImage]);
    }

    /// <summary>Parts of a card turn red, and flash.</summary>
    internal static void Die(Graphic[] reddening, Graphic[] fading, Graphic[] flashing)
    {
        var end = new Sequence();
        foreach (Graphic part in reddening)
            end.Insert(0, part.ColourTo(DeathColor, DeathFadeTime));
        foreach (Graphic part in fading)
            end.Insert(0, part.AlphaTo(0, DeathFadeTime));
        for (int flash = 0; flash < DeathFlashes; flash++)
        {
            // Flashes wait until the reddening is done. Each takes 0.15 s out and 0.15 s back, so
            // they start at 0.5, 0.8 and 1.1 s, and the last ends at 1.4 s.
            float at = DeathFadeTime + (flash * 2 * DeathFlashInterval);
            foreach (Graphic part in flashing)
                end.Insert(at, part.AlphaTo(0, DeathFlashInterval)).Insert(at + DeathFlashInterval, part.AlphaTo(1, DeathFlashInterval));
        }
    }
}
