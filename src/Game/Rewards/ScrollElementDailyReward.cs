namespace Solvane.Game.Rewards;

/// <summary>A day of a calendar, and what it brings. Its cover goes when the day is claimed.</summary>
public sealed class ScrollElementDailyReward : Component
{
    private const int DaysPerWeek = 7;
    private const float WipePerFrame = 0.05f;

    private static readonly Colour shade = new(0.45f, 0.5f, 0.6f, 1);

    [Wired] private Image selected = null!;
    [Wired] private Image rewardSprite = null!;
    [Wired] private Label dayLabel = null!;
    [Wired] private Image tick = null!;
    [Wired] private Button button = null!;
    [Wired] private Image background = null!;
    [Wired] private Image? link;
    [Wired] private Sprite? activeBackground;
    [Wired] private Sprite? inactiveBackground;
    [Wired] private Sprite? nextBackground;

    /// <summary>Hides what a day brings until it is claimed.</summary>
    [Wired] private Image? specialDailyRewardImage;
    [Wired] private SceneObject? quantityHolder;
    [Wired] private Label? rewardQuantity;

    private Action? details;

    public ScrollElementDailyReward() => Clicked = new Signal();

    public Signal Clicked { get; }

    public int Id { get; private set; }

    public Reward Reward { get; private set; } = null!;

    public Sprite? Picture => rewardSprite.Sprite;

    public bool IsUnlocked { get; private set; }

    /// <param name="reward">What the day brings.</param>
    /// <param name="index">Its place in the list.</param>
    /// <param name="claimedIndex">The last day that was claimed; 0 for none.</param>
    /// <param name="day">The number on it.</param>
    public void Init(Reward reward, int index, int claimedIndex, int day)
    {
        (Reward, Id) = (reward, index);
        dayLabel.Text = $"{day}";
        if (RewardLines.Of(reward).Order(RewardKind.Item, RewardKind.Currency, RewardKind.Unit, RewardKind.HeroXp) is [{ } line, ..])
        {
            SpriteResourceUtils.SetBundleSprite(line.SpriteName, rewardSprite);
            rewardQuantity?.Text = line.ShortQuantity;
            details = line.Details;
        }
        else
        {
            LogUtils.LogWarning("Reward type not handled from " + reward.subtype);
        }

        // The cover may be half gone, or have gone too early.
        StopRoutines();
        specialDailyRewardImage?.FillAmount = 1;
        bool isClaimed = claimedIndex != 0 && index <= claimedIndex;
        tick.Object.SetActive(isClaimed);
        specialDailyRewardImage?.Object.SetActive(!isClaimed);
        quantityHolder?.SetActive(isClaimed);
    }

    public void SetCurrent()
    {
        SetInactive();
        background.Sprite = nextBackground;
        dayLabel.Colour = Colour.White;
    }

    public void SetActive() => Show(isUnlocked: true, activeBackground, Colour.White);

    public void SetInactive() => Show(isUnlocked: false, inactiveBackground, TextUtils.inactiveColor);

    /// <summary>A day that is still far away.</summary>
    public void SetFaint() => rewardSprite.Colour = rewardSprite.Colour.WithAlpha(0.45f);

    /// <summary>A cover that cannot be opened yet stands in the shade.</summary>
    public void SetShut(bool isShut) => specialDailyRewardImage?.Colour = isShut ? shade : Colour.White;

    public void SetSelected() => selected.Object.SetActive(true);

    public void UnsetSelected() => selected.Object.SetActive(false);

    public void Claim() => StartRoutine(WaitForAnim());

    protected override void HandleCreated() => button.Clicked.Add(OnClick);

    protected override void HandleStarted() => link?.Object.SetActive(Id % DaysPerWeek != 0 && IsUnlocked);

    private void Show(bool isUnlocked, Sprite? look, Colour colour)
    {
        IsUnlocked = isUnlocked;
        tick.Object.SetActive(isUnlocked);
        background.Sprite = look;
        dayLabel.Colour = colour;
    }

    private void OnClick()
    {
        Clicked.Raise();
        details?.Invoke();
    }

    private IEnumerator<Wait> WaitForAnim()
    {
        while (specialDailyRewardImage is { FillAmount: > 0 } cover)
        {
            yield return Wait.EndOfFrame;
            cover.FillAmount -= WipePerFrame;
        }

        SetClaimed();
    }

    private void SetClaimed()
    {
        specialDailyRewardImage?.Object.SetActive(false);
        tick.Object.SetActive(true);
        quantityHolder?.SetActive(true);
    }
}
