namespace Solvane.Game.Tutorials;

/// <summary>Tells what a chapter has paid. The next one begins when it is closed.</summary>
public sealed class TutorialCompletePanel : WindowPanel
{
    [Wired] private Label rewardValue = null!;

    private Reward? offered;

    /// <summary>The player has the reward already, but should see it come when they take it.</summary>
    public static EventSlot<Reward> Offered { get; } = new();

    public static EventSlot<Reward> Taken { get; } = new();

    public override bool PreventManualClose => true;

    public void ShowTutorialCompletePanel(Reward reward)
    {
        if (IsActiveAndEnabled)
            return;
        offered = reward;
        Offered.RaiseNow(this, reward);
        rewardValue.Text = TextUtils.DisplayShortenedValue(reward.currencies.FirstOrDefault()?.Quantity ?? 0);
        ActivityQueue.ShowActivityQueued(() =>
        {
            if (IsDestroyed)
                return false;
            ActivityManager.NewActivity(this, false);
            return true;
        });
    }

    private void OnCloseOrBackClick()
    {
        if (offered is { } taken)
            Taken.RaiseNow(this, taken);
        offered = null;
        ActivityQueue.CloseAnd(() => UIController.Part<TutorialController>()?.UpdatePlayerTutorials(Player.GetCurrentPlayer()));
    }
}
