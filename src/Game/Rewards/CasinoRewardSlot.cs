namespace Solvane.Game.Rewards;

/// <summary>A prize on the wheel, with its chance.</summary>
public sealed class CasinoRewardSlot : Component
{
    [Wired] private Image border = null!;
    [Wired] private Image rewardIcon = null!;
    [Wired] private Label quantityText = null!;
    [Wired] private Label chanceText = null!;
    [Wired] private Sprite? selectedBorder;
    [Wired] private Colour quantityColour = Colour.White;
    [Wired] private Colour chanceColour = Colour.White;

    /// <summary>Of both texts, which are hard to read on the lit wedge otherwise.</summary>
    [Wired] private Colour selectedColour = Colour.White;

    /// <summary>The wedges of neighbours differ in colour.</summary>
    [Wired] private List<Sprite> normalBorders = [];

    /// <summary>How far from the hub the prize lies on its wedge.</summary>
    private const float PrizeShare = 0.655f;

    private Sprite? normalBorder;
    private Action? details;

    /// <summary>The prize that the slot stands for.</summary>
    public string Subtype { get; private set; } = "";

    /// <param name="prize">What the wheel can stop at.</param>
    /// <param name="chance">Its share of all luck.</param>
    public void Init(RandomReward prize, double chance)
    {
        Subtype = prize.subtype;
        chanceText.Text = FormatUtils.DisplayDoublePercentage(chance);
        if (RewardLines.Of(prize.Reward) is not [{ } line, ..])
            return;
        SpriteResourceUtils.SetBundleSprite(line.SpriteName, rewardIcon);
        quantityText.Text = $"x {line.ShortQuantity}";
        details = line.Details;
    }

    /// <summary>Turns the wedge into its place, and leaves the prize upright.</summary>
    public void PlaceOnWheel(int index, int count, float radius)
    {
        float angle = MathF.Tau * index / count;
        (float sin, float cos) = MathF.SinCos(angle);
        Vector2 place = new Vector2(sin, cos) * radius * PrizeShare;
        UIRect!.AnchoredPosition = place;
        UIRect wedge = border.UIRect!;
        wedge.AnchoredPosition = -place;
        wedge.SizeDelta = new Vector2(2 * radius * MathF.Sin(MathF.PI / count), radius);
        wedge.LocalAngles = new Vector3(0, 0, -float.RadiansToDegrees(angle));
        normalBorder = normalBorders[index % normalBorders.Count];
        SetHighlighted(false);
    }

    public void SetHighlighted(bool value)
    {
        border.Sprite = value ? selectedBorder : normalBorder;
        quantityText.Colour = value ? selectedColour : quantityColour;
        chanceText.Colour = value ? selectedColour : chanceColour;
    }

    private void OnDetailsClick() => details?.Invoke();
}
