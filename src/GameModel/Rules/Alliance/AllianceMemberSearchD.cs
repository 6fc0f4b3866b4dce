namespace Solvane.GameModel.Rules;

/// <summary>Looks for a member of an alliance, and waits for the list of members if need be.</summary>
public sealed class AllianceMemberSearchD(
    AllianceContainer allianceContainer, Predicate<Player> searchPredicate, Action<Player>? locatedFunc, Action? notLocatedFunc)
{
    /// <summary>The member, if the list is there already.</summary>
    public Player? Execute()
    {
        Player? member = null;
        allianceContainer.Members.WhenAnswered(members => member = FindMember(members));
        return member;
    }

    private Player? FindMember(List<Player>? members)
    {
        Player? member = members?.Find(searchPredicate);
        if (member != null)
            locatedFunc?.Invoke(member);
        else
            notLocatedFunc?.Invoke();
        return member;
    }
}
