/*
 * Draws one ActiveBuff as a row with name, picture, remaining time and a description that folds
 * away. Init fills the row and leaves it folded; the arrow's click then flips IsUnfolded, whose
 * setter moves the box and the arrow together.
 */
namespace Solvane.Game.Buffs;

/// <summary>A boost with its time. A tap unfolds what it does.</summary>
public sealed class BuffScrollElement : Component, IFoldingRow
{
    private const string Endless = "∞";

    [Wired] private Image buffIcon = null!;
    [Wired] private Label buffName = null!;
    [Wired] private Label timeRemaining = null!;
    [Wired] private Slider timeRemainingBar = null!;
    [Wired] private Label description = null!;
    [Wired] private SceneObject descriptionBox = null!;
    [Wired] private Image expandArrow = null!;
    [Wired] private float collapsedButtonAngle;
    [Wired] private float expandedButtonAngle = 180;

    private readonly Countdown countdown;

    public BuffScrollElement() => countdown = new Countdown(this);

    /// <summary>Boosts have no number of their own, but no two have the same name.</summary>
    public long Owner => buffName.Text.GetHashCode(StringComparison.Ordinal);

    public bool IsUnfolded
    {
        // The box's own active flag is the state, so there is no second field to keep in step.
        get => descriptionBox.ActiveSelf;
        set
        {
            descriptionBox.SetActive(value);
            expandArrow.Transform.LocalAngles = new Vector3(0, 0, value ? expandedButtonAngle : collapsedButtonAngle);
        }
    }

    public void Init(ActiveBuff buff)
    {
        buffName.Text = buff.Name;
        description.Text = buff.Description;
        if (buff.IsHarmful)
            buffName.Colour = TextUtils.enemyColor;
        SpriteResourceUtils.SetBundleSprite(buff.Picture, buffIcon);
        // The bar needs both an end and a length: with an ExpireTime of 5000 and a Duration of 0
        // the time counts down without a bar, and with an ExpireTime of 0 the endless sign stands
        // alone.
        timeRemainingBar.Object.SetActive(buff.Duration > 0 && buff.ExpireTime > 0);
        if (buff.ExpireTime <= 0)
            timeRemaining.Text = Endless;
        else
            countdown.Start(() => buff.ExpireTime - TimerManager.GetServerTimeSeconds(), () => buff.Duration,
                timeRemaining, timeRemainingBar);
        IsUnfolded = false;
    }

    private void ExpandButtonOnClick() => IsUnfolded = !IsUnfolded;
}
