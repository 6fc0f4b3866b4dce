namespace Solvane.ClientCore.Rules;

/// <content>Alliances and members that the server may still have to tell about.</content>
public static partial class SharedAllianceUtils
{
    public static AllianceContainer? GetAllianceContainer(long allianceUid) => Player.GetAllianceContainer(allianceUid);

    /// <summary>Finds a member now, or calls back when the members are known; null in that case.</summary>
    public static Player? SearchMember(
        long allianceUID, Predicate<Player> searchPredicate, Action<Player>? locatedFunc, Action? notLocatedFunc = null) =>
        GetAllianceContainer(allianceUID) is { } container
            ? new AllianceMemberSearchD(container, searchPredicate, locatedFunc, notLocatedFunc).Execute()
            : null;
}
