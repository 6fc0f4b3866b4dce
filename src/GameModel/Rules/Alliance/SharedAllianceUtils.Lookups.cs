namespace Solvane.GameModel.Rules;

/// <content>Alliances and members that the server may still have to tell about.</content>
public static partial class SharedAllianceUtils
{
    public static AllianceContainer? GetAllianceContainer(long allianceUid) => Player.GetAllianceContainer(allianceUid);

    /// <summary>Calls back at once: with the alliance, or with the container that will have it.</summary>
    public static void RequestAlliance(long allianceUid, Action<AllianceContainer>? notAvailableFunc, Action<Alliance>? hasAllianceFunc)
    {
        if (GetAllianceContainer(allianceUid) is not { } container)
            return;
        if (container.LookupAlliance() is { } alliance)
            hasAllianceFunc?.Invoke(alliance);
        else
            notAvailableFunc?.Invoke(container);
    }

    public static void RequestAllianceMembers(
        long allianceUid, Action<AllianceContainer>? notAvailableFunc, Action<List<Player>>? hasMembersDelegate)
    {
        if (GetAllianceContainer(allianceUid) is not { } container)
            return;
        if (container.LookupMembers() is { } members)
            hasMembersDelegate?.Invoke(members);
        else
            notAvailableFunc?.Invoke(container);
    }

    /// <summary>Finds a member now, or calls back when the members are known; null in that case.</summary>
    public static Player? SearchMember(
        long allianceUID, Predicate<Player> searchPredicate, Action<Player>? locatedFunc, Action? notLocatedFunc = null) =>
        GetAllianceContainer(allianceUID) is { } container
            ? new AllianceMemberSearchD(container, searchPredicate, locatedFunc, notLocatedFunc).Execute()
            : null;
}
