namespace Solvane.Game.Realms;

/// <summary>Tells how long a title stays with its holder at least.</summary>
public sealed class WonderTitleCooldownPanel : Component
{
    [Wired] private Slider progressBar = null!;
    [Wired] private Label timerLabel = null!;
    [Wired] private SceneObject titleLockedContainer = null!;
    [Wired] private SceneObject currentTitleLabel = null!;

    private readonly Countdown countdown;

    public WonderTitleCooldownPanel() => countdown = new Countdown(this, "RefreshProgressBar");

    /// <param name="title">The new title.</param>
    /// <param name="isTitleOwned">It is that of the player for whom the window was opened, else of whoever has the chosen one.</param>
    /// <param name="onEnd">Called when the title can be taken away.</param>
    public void Init(Title title, bool isTitleOwned, Action onEnd)
    {
        titleLockedContainer.SetActive(!isTitleOwned);
        currentTitleLabel.SetActive(isTitleOwned);
        countdown.Start(() => SharedTitleUtils.GetLockRemaining(title), () => SharedTitleUtils.GetTitleLockTime(),
            timerLabel, progressBar, onEnd);
    }
}
