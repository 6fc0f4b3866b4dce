namespace Solvane.Game.Marches;

/// <summary>One side's troops on the battlefield. Those who stand are always the first of the list.</summary>
public sealed class CombatDots : Component
{
    public const float DotAdvanceTime = 1;
    public const float RetreatMaxDelay = 1;

    private const float FallTime = 0.1f;
    private static readonly Vector2 retreat = new(300, -400);

    [Wired] private bool isAttacker;
    [Wired] private List<Image> dots = [];
    [Wired] private Image heroDot = null!;
    [Wired] private Image? city;

    private Vector2[] places = [];
    private Vector2 heroPlace;
    private int maxDots;
    private IReadOnlyList<ReplayUnit> army = [];
    private long total;
    private long left;

    public CombatLook Look { get; private set; } = null!;

    public int Standing { get; private set; }

    public bool HasHero { get; set; }

    /// <summary>Null when no city is fought for.</summary>
    public Image? City => city is { Enabled: true } ? city : null;

    public Image HeroDot => heroDot;

    private Vector2 Away => isAttacker ? -retreat : retreat;

    /// <param name="side">Who stands here.</param>
    /// <param name="enemies">All that the other side has brought.</param>
    internal void Prepare(ReplaySide side, long enemies)
    {
        (army, total, left, HasHero) = (side.Army, side.TotalUnits, side.TotalUnits, side.Hero != null);
        float share = total == 0 ? 0 : enemies == 0 ? 1 : Math.Min((float)total / enemies, 1);
        maxDots = Standing = (int)MathF.Ceiling(share * dots.Count);
    }

    public void SetCity(Sprite? picture)
    {
        if (city == null)
            return;
        (city.Enabled, city.Sprite, city.Colour) = (picture != null, picture, Colour.Clear);
    }

    public void Hide()
    {
        foreach (Image dot in dots.Append(heroDot))
        {
            Tween.KillTarget(dot);
            Tween.KillTarget(dot.UIRect!);
            dot.Colour = Colour.Clear;
        }
    }

    /// <summary>All come onto the field: out of their city, if it is fought for.</summary>
    public void Advance(CombatLook look)
    {
        Look = look;
        for (int i = 0; i < maxDots; i++)
            Advance(dots[i], look.PictureOf(GetKind(i), isAttacker), places[i]);
        if (HasHero)
            Advance(heroDot, isAttacker ? look.AttackingHero : look.DefendingHero, heroPlace);
        City?.Material = look.City;
        City?.ColourTo(Colour.White, DotAdvanceTime);
    }

    /// <summary>One who may shoot or be shot at: a dot, else the hero, else the city.</summary>
    public Image? PickAny() => PickDot() ?? (HasHero ? heroDot : City);

    public Image? PickDot() => Standing > 0 ? dots[Chance.Int(0, Standing)] : null;

    /// <returns>The dots that fall.</returns>
    public IReadOnlyList<Image> Lose(long units)
    {
        left = Math.Max(0, left - units);
        int rest = total == 0 ? 0 : Math.Min(Standing, (int)MathF.Ceiling((float)left / total * maxDots));
        List<Image> fallen = dots.GetRange(rest, Standing - rest);
        Standing = rest;
        return fallen;
    }

    public static void Fall(Image dot) => dot.AlphaTo(0, FallTime);

    public void Retreat()
    {
        foreach (Image dot in dots.Take(Standing).Concat(HasHero ? [heroDot] : Array.Empty<Image>()))
        {
            float delay = Chance.Range(0, RetreatMaxDelay);
            dot.UIRect!.AnchoredTo(dot.UIRect!.AnchoredPosition + Away, DotAdvanceTime).Eased(Ease.InCirc).Delay(delay);
            dot.AlphaTo(0, DotAdvanceTime).Eased(Ease.InCirc).Delay(delay);
        }

        Standing = 0;
    }

    protected override void HandleCreated() =>
        (places, heroPlace) = ([.. dots.Select(dot => dot.UIRect!.AnchoredPosition)], heroDot.UIRect!.AnchoredPosition);

    /// <summary>Each kind has its share of the dots. The last dots fall first, and so does who fights first.</summary>
    private UnitTypes? GetKind(int dot)
    {
        long before = (long)((maxDots - dot - 0.5f) / maxDots * total);
        foreach (ReplayUnit unit in army)
        {
            before -= unit.InitialValue;
            if (before < 0)
                return EnumUtils.FindUnitClass(unit.Unit.subtype);
        }

        return null;
    }

    private void Advance(Image dot, Sprite? picture, Vector2 place)
    {
        dot.Sprite = picture;
        UIRect rect = dot.UIRect!;
        rect.AnchoredPosition = City is { } home ? home.UIRect!.AnchoredPosition : place + Away;
        float delay = Chance.Range(0, RetreatMaxDelay);
        rect.AnchoredTo(place, DotAdvanceTime).Eased(Ease.OutCirc).Delay(delay);
        dot.ColourTo(Colour.White, DotAdvanceTime).Eased(Ease.OutCirc).Delay(delay);
    }
}
