/*
 * Joins levels, boosts and a name for things whose upgrade runs on a timer.
 */
namespace Solvane.GameModel.Data;

public interface IUpgradeable : ILevelable, IBoost, INameable
{
    long UpgradeDuration { get; set; }

    long GetUpgradeTimeRemaining();

    UpgradeTimer? GetUpgradeTimer();

    /// <summary>
    /// Null ends the tracking: Research then leaves the player's ResearchCache, and otherwise
    /// enters it.
    /// </summary>
    void SetUpgradeTimer(UpgradeTimer? timer);

    long GetHelpTime(int level);

    UpgradeType GetUpgradeType();

    void GrantReward(int upgradeLevel);
}
