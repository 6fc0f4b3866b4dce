namespace Solvane.Game.Rewards;

/// <summary>A prize on the wheel, with its chance.</summary>
public sealed class CasinoRewardSlot : Component
{
    [Wired] private Image border = null!;
    [Wired] private Image rewardIcon = null!;
    [Wired] private Label quantityText = null!;
    [Wired] private Label chanceText = null!;
    [Wired] private Sprite? normalBorder;
    [Wired] private Sprite? selectedBorder;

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

    public void SetHighlighted(bool value) => border.Sprite = value ? selectedBorder : normalBorder;

    private void OnDetailsClick() => details?.Invoke();
}
