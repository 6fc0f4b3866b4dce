namespace Solvane.GameModel.Data;

/// <summary>How far the player has come in one tutorial.</summary>
public partial class Tutorial : GameData
{
    [From("step")] public int Step { get; set; }
    [From("steps", IsFixed = true)] public readonly List<TutorialStep> steps = [];

    /// <summary>Goes one step on, and grants what the new one pays.</summary>
    public void AdvanceStep()
    {
        Step++;
        if (GetCurrentStep()?.Reward is { } reward)
            SharedPlayerUtils.GetPlayerController()?.GrantReward(reward, RewardSource.Unknown);
    }

    public TutorialStep? GetCurrentStep()
    {
        if (Step >= 0 && Step < steps.Count)
            return steps[Step];
        LogUtils.LogWarning($"Step went beyond the steps allowed: {subtype} step: {Step} length: {steps.Count}");
        return null;
    }

    public bool IsComplete() => Step >= steps.Count - 1;
}
