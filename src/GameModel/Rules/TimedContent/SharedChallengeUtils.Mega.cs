namespace Solvane.GameModel.Rules;

/// <content>Challenges that count actions of many kinds.</content>
public static partial class SharedChallengeUtils
{
    /// <summary>How much a point of one kind weighs among the others; 0 when it does not count.</summary>
    public static int GetMegaChallengePointMultiplier(ChallengePoint challengePoint) =>
        Challenge.MegaPointMultiplier.GetValueOrDefault(challengePoint);
}
