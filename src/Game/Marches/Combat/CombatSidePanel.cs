/*
 * Shows one ReplaySide of a watched battle, and slides its name, troop cards and hero in and out.
 * HandleCreated notes where the panels rest; Init needs those places to put them aside, and
 * ShowName and Enter bring them back. Enter builds cards for the group that fights now, or shows
 * the hero when no group is left. The side is only read here: it must have taken its losses before
 * ShowLosses, and have moved on to its next group before the next Enter.
 */
namespace Solvane.Game.Marches;

/// <summary>One side of a battle that is watched: who it is, the troops that fight at the moment, and the hero after them.</summary>
public sealed class CombatSidePanel : Component
{
    public const float PanelMoveTime = 1;

    private const float StrengthMoveTime = 0.5f;

    [Wired] private bool isAttacker;
    [Wired] private UIRect namePanel = null!;
    [Wired] private Image emblemBackground = null!;
    [Wired] private Image emblemImage = null!;
    [Wired] private Label sideText = null!;
    [Wired] private Slider strength = null!;
    [Wired] private Image strengthFill = null!;
    [Wired] private UIRect tierPanel = null!;
    [Wired] private GridLayout scrollArea = null!;
    [Wired] private CombatUnit combatUnit = null!;
    [Wired] private CombatHero combatHero = null!;

    private readonly RowList<CombatUnit, ReplayUnit> cards = new();
    private Vector2 namePlace;
    private Vector2 tierPlace;
    private Vector2 heroPlace;
    private ReplaySide side = null!;
    private CombatSideLook look = null!;
    private long standing;

    /// <summary>Where the side comes from: attackers from the left.</summary>
    private Vector2 Away => new(isAttacker ? -1 : 1, 0);

    /// <summary>
    /// The panel's own width is added to the mirrored distance: a defender's panel at X 300 with a
    /// width of 500 goes to 300 + 600 + 500 = 1400. Y stays.
    /// </summary>
    private Vector2 TierPlaceAway => tierPlace + (Away * ((2 * Math.Abs(tierPlace.X)) + tierPanel.SizeDelta.X));

    internal void Init(ReplaySide shown, CombatSideLook newLook)
    {
        (side, look, standing) = (shown, newLook, shown.TotalUnits);
        sideText.Text = newLook.Text;
        (emblemBackground.Sprite, emblemBackground.Material, emblemImage.Sprite) =
            (newLook.Background, newLook.BackgroundMaterial, newLook.Emblem);
        (strength.Value, strengthFill.Material) = (1, newLook.Style);
        strength.Object.SetActive(standing > 0);
        if (shown.Hero is { } hero)
            SpriteResourceUtils.GetBundleSprite(EnumUtils.GetHeroLargeAvatarSpriteName((HeroAvatarType)hero.icon))?.ReadAhead();
        // A slide still running from before would go on and pull its panel away from the place set
        // below.
        foreach (UIRect panel in new[] { namePanel, tierPanel, combatHero.UIRect! })
            Tween.KillTarget(panel);
        namePanel.AnchoredPosition = GetPlaceAway(namePlace);
        tierPanel.AnchoredPosition = TierPlaceAway;
        combatHero.UIRect!.AnchoredPosition = GetPlaceAway(heroPlace);
    }

    public void ShowName() => namePanel.AnchoredTo(namePlace, PanelMoveTime).Eased(Ease.OutQuint);

    /// <summary>Brings in the troops whose turn it is, or the hero.</summary>
    public void Enter()
    {
        cards.Clear();
        if (side.IsOnHero)
        {
            combatHero.Init(side.Hero!);
            combatHero.UIRect!.AnchoredTo(heroPlace, PanelMoveTime).Eased(Ease.OutQuint);
            return;
        }

        bool isNarrow = Fit(side.Units.Count);
        cards.Fill(scrollArea.UIRect!, combatUnit, side.Units, (card, unit) => card.Init(unit, look.Style, isNarrow));
        foreach (CombatUnit card in cards.Rows)
            card.Enter(Away.X * tierPanel.SizeDelta.X);
        tierPanel.AnchoredTo(tierPlace, PanelMoveTime).Eased(Ease.OutQuint);
    }

    public void ShowLosses()
    {
        foreach (CombatUnit card in cards.Rows)
            card.ShowLosses();
        if (side.IsOnHero)
            combatHero.ShowHealth(side.HeroHealthShare);
        // Fallen keeps the last round's number until the next round, so a second call in the same
        // round would subtract it twice. On the hero's turn Units is empty, and the bar stays
        // where it is.
        standing -= side.Units.Sum(unit => unit.Fallen);
        if (side.TotalUnits > 0)
            strength.ValueTo((float)standing / side.TotalUnits, StrengthMoveTime).Eased(Ease.InOutQuad);
    }

    /// <summary>The group was wiped out.</summary>
    public void Drop(float height) => new Sequence()
        .Append(tierPanel.AnchoredTo(tierPlace - new Vector2(0, height), PanelMoveTime).Eased(Ease.InQuint))
        .Call(() => tierPanel.AnchoredPosition = TierPlaceAway);

    /// <summary>The side gives way.</summary>
    public void Retreat()
    {
        // The same test as in Enter, so that what came in goes out, provided the side has not
        // advanced in between.
        if (side.IsOnHero)
            combatHero.UIRect!.AnchoredTo(GetPlaceAway(heroPlace), PanelMoveTime).Eased(Ease.InQuint);
        else
            tierPanel.AnchoredTo(TierPlaceAway, PanelMoveTime).Eased(Ease.InQuint);
    }

    public void StampHero(bool isCaptured) => combatHero.Stamp(isCaptured);

    public void Clear()
    {
        cards.Clear();
        combatHero.Leave();
    }

    protected override void HandleCreated() =>
        (namePlace, tierPlace, heroPlace) = (namePanel.AnchoredPosition, tierPanel.AnchoredPosition, combatHero.UIRect!.AnchoredPosition);

    /// <summary>
    /// An attacker's place at X -300 becomes -900; a place at X 0 would not move.
    /// </summary>
    private Vector2 GetPlaceAway(Vector2 place) => place + (Away * 2 * Math.Abs(place.X));

    /// <summary>The more kinds of troops, the smaller the cards, so that all are in sight.</summary>
    /// <returns>Whether two cards share the room of one.</returns>
    private bool Fit(int count)
    {
        const int narrowCards = 2;
        (float gap, float height, Vector2 room) = (scrollArea.Spacing.X, scrollArea.CellSize.Y, tierPanel.SizeDelta);
        // One gap is added because the last row needs none below it. Room 400 high, cards of 90
        // and a gap of 10 give 410 / 100, so 4 rows, and a fifth kind makes the cards narrow. Two
        // columns hold 8; a ninth kind adds a third, which holds 3 * (int)(4.1 * 1.5) = 18.
        int rows = (int)((room.Y + gap) / (height + gap));
        bool isNarrow = count > rows;
        int columns = isNarrow ? narrowCards : 1;
        // Each further column makes all of them smaller, and room for more rows.
        while (count > columns * (int)((room.Y + gap) / (height + gap) * Math.Max(1, (float)columns / narrowCards)))
            columns++;
        // Three columns are drawn at 2/3 of their size, which is why the loop may count 1.5 times
        // the rows.
        float scale = Math.Min(1, (float)narrowCards / columns);
        scrollArea.CellSize = new Vector2(isNarrow ? (room.X - gap) / narrowCards : room.X, height);
        scrollArea.Count = columns;
        scrollArea.UIRect!.SizeDelta = new Vector2((columns * (scrollArea.CellSize.X + gap)) - gap, scrollArea.UIRect!.SizeDelta.Y);
        scrollArea.Transform.LocalScale = new Vector3(scale, scale, 1);
        return isNarrow;
    }
}
