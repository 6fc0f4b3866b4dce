/*
 * Runs one search over an alliance's members, at once if the list is known and otherwise when
 * MembersRetrieved is raised. Execute chooses between the two, and both end in FindMember, which
 * calls one of the two callbacks. A null from Execute can therefore mean that nobody matched or
 * that the answer is still to come; the callbacks tell which.
 */
namespace Solvane.ClientCore.Rules;

/// <summary>Looks for a member of an alliance, and waits for the list of members if need be.</summary>
public sealed class AllianceMemberSearchD(
    AllianceContainer allianceContainer, Predicate<Player> searchPredicate, Action<Player>? locatedFunc, Action? notLocatedFunc)
{
    public Player? Execute()
    {
        if (allianceContainer.LookupMembers() is { } members)
            return FindMember(members);
        // Removing first keeps a single registration when Execute is called again while still
        // waiting, so the callbacks do not run twice for one arrival.
        allianceContainer.MembersRetrieved.Remove(OnMembersRetrieved);
        allianceContainer.MembersRetrieved.Add(OnMembersRetrieved);
        return null;
    }

    private Player? FindMember(List<Player> members)
    {
        // The first match in list order wins, even when the predicate fits several members.
        Player? member = members.Find(searchPredicate);
        if (member != null)
            locatedFunc?.Invoke(member);
        else
            notLocatedFunc?.Invoke();
        return member;
    }

    private void OnMembersRetrieved(object? sender, List<Player> members)
    {
        // One arrival answers the search. Leaving the event before the callbacks run also lets a
        // callback start Execute again without losing its new registration.
        allianceContainer.MembersRetrieved.Remove(OnMembersRetrieved);
        FindMember(members);
    }
}
