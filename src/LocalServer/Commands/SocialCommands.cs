/*
 * Covers what players see of each other and a few small facts they leave about themselves. The
 * lookups and the search only read: they take stored documents or uids and have FullProfile turn
 * them into answers. PlayerLookup holds the whole course of a lookup, and PlayerLookupList changes
 * only the path and the kind of profile. The other commands hand their parameters to a task, and
 * PlayerBlock first adds what it reads of the other player.
 */
namespace Solvane.LocalServer.Commands;

/// <summary>Tells what others may know of a player.</summary>
public class PlayerLookup : CommandHandler
{
    public override string Path => CommandInterface.Player + WireWords.Lookup;

    public override bool IsQuestion => true;

    /// <summary>
    /// A profile that hides its hero is not ready to be answered as a plain question; Handle then
    /// lets time pass for that player first.
    /// </summary>
    public override bool CanAnswer(CommandCall call) =>
        !call.World.Profiles.HidesHero(call.Store, call.Parameters.Long(WireWords.LookupUid));

    public override ServerReply Handle(CommandCall call)
    {
        long uid = call.Parameters.Long(WireWords.LookupUid);
        // Time has to pass before the document is read below, or the answer would show the player
        // as they were before it.
        if (!CanAnswer(call))
            call.World.PassTime(call.Store, uid);
        return call.Store.Documents.Read(WireWords.Player, uid) is { } player
            ? ServerReply.Result(Describe(call, player))
            : ServerReply.Failure(Error.LookupNotFound, "There is no such player.");
    }

    /// <summary>
    /// Called only with a document that exists, since Handle answers LookupNotFound otherwise.
    /// </summary>
    protected virtual JsonData Describe(CommandCall call, JsonData player) => FullProfile.Of(call, player);
}

/// <summary>The same for lists.</summary>
public sealed class PlayerLookupList : PlayerLookup
{
    public override string Path => CommandInterface.Player + WireWords.LookupList;

    protected override JsonData Describe(CommandCall call, JsonData player) => FullProfile.OfMember(call, player);
}

/// <summary>Finds players by a part of their names.</summary>
public sealed class PlayerSearch : CommandHandler
{
    private const int MostResults = 20;

    public override string Path => CommandInterface.Player + WireWords.Search;

    public override bool IsQuestion => true;

    public override ServerReply Handle(CommandCall call)
    {
        IEnumerable<JsonData> found = call.Store.People.Search(call.Parameters.Text(WireWords.PlayerNameSearch), MostResults)
            .Select(uid => FullProfile.OfMember(call, uid));
        return ServerReply.Success(new JsonData { [WireWords.Results] = JsonData.NewArray(found) });
    }
}

public sealed class PlayerBlock : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.Block;

    /// <summary>
    /// True for whichever error the refusal carries, unlike PlayerClaimDailyTrial, which names the
    /// one it accepts.
    /// </summary>
    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player)
    {
        long target = call.Parameters.Long(WireWords.TargetUid);
        // The name and portrait for the task come from the stored document of the target, not from
        // the client's parameters. Unblocking needs the uid alone.
        JsonData other = Known(call.Store.Documents.Read(WireWords.Player, target), "player");
        return Do(new PlayerBlockTask(target, other.GetPlayerName(), other.GetPortrait()));
    }
}

public sealed class PlayerUnblock : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.Unblock;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player) =>
        Do(new PlayerUnblockTask(call.Parameters.Long(WireWords.TargetUid)));
}

/// <summary>Keeps a small fact about the player.</summary>
public sealed class PreferenceSet : PlayerCommand
{
    public override string Path => CommandInterface.Preference + WireWords.Set;

    protected override ServerReply Handle(CommandCall call, Player player) => Grant(
        new PlayerPreferenceSetTask(call.Parameters.Text(WireWords.PreferenceSubtype), call.Parameters.Text(WireWords.PreferenceValue)));
}

/// <summary>Takes an address for the maker's news, of which this server sends none.</summary>
public sealed class MailingListJoin : PlayerCommand
{
    public override string Path => CommandInterface.Player + WireWords.JoinMailingList;

    protected override bool CanGoOn(Error refusal) => true;

    protected override ServerReply Handle(CommandCall call, Player player) =>
        Do(new JoinMailingListTask(call.Parameters.Text(WireWords.EmailAddress)));
}
