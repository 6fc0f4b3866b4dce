/*
 * Lets a requirement be asked directly whether it is met, by passing the call on to
 * RequirementUtils.
 */
namespace Solvane.GameModel.Rules;

public static class RequirementExtensions
{
    public static bool CheckRequirementMet(this Requirement requirement, Player? player, City? home) =>
        RequirementUtils.CheckRequirementMet(player, home, requirement);

    public static bool CheckRequirementMet(this RequirementMold requirement) => RequirementUtils.CheckRequirementMet(requirement);
}
