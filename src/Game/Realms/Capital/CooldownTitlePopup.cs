/*
 * Names a title in its own colour and runs a countdown over its lock, from the remaining time and
 * the full lock time; OnCloseClick hides the popup.
 */
namespace Solvane.Game.Realms;

/// <summary>Tells how long a new title cannot be taken away.</summary>
public sealed class CooldownTitlePopup : Component
{
    [Wired] private Label titleName = null!;
    [Wired] private Label timerLabel = null!;
    [Wired] private Slider progressBar = null!;

    private readonly Countdown countdown;

    /// <summary>
    /// Built in the constructor because a field initializer cannot refer to this instance.
    /// </summary>
    public CooldownTitlePopup() => countdown = new Countdown(this, "RefreshTimer");

    public void Init(Title title)
    {
        titleName.Text = TitleUtils.GetName(title);
        titleName.Colour = TitleUtils.GetLook(title).Colour;
        countdown.Start(
            () => SharedTitleUtils.GetLockRemaining(title),
            () => SharedTitleUtils.GetTitleLockTime(), timerLabel, progressBar, OnCloseClick);
    }

    private void OnCloseClick() => Object.SetActive(false);
}
