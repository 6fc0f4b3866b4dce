namespace Solvane.Game.Tutorials;

/// <summary>Tells what a chapter has paid. The next one begins when it is closed.</summary>
public sealed class TutorialCompletePanel : WindowPanel
{
    [Wired] private Label rewardValue = null!;

    public override bool PreventManualClose => true;

    public void ShowTutorialCompletePanel(Reward reward)
    {
        if (IsActiveAndEnabled)
            return;
        rewardValue.Text = TextUtils.DisplayShortenedValue(reward.currencies.FirstOrDefault()?.Quantity ?? 0);
        ActivityQueue.ShowActivityQueued(() =>
        {
            if (IsDestroyed)
                return false;
            ActivityManager.NewActivity(this, false);
            return true;
        });
    }

    private void OnCloseOrBackClick() =>
        ActivityQueue.CloseAnd(() => UIController.Part<TutorialController>()?.UpdatePlayerTutorials(Player.GetCurrentPlayer()));
}
