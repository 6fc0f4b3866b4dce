namespace Solvane.LocalServer.Commands;

/// <summary>Tells something about a realm. Nothing changes by it.</summary>
/// <param name="verb">What is asked for.</param>
public abstract class RealmCommand(string verb) : CommandHandler
{
    public sealed override string Path => CommandInterface.Realm + verb;

    public sealed override ServerReply Handle(CommandCall call)
    {
        long realm = call.Parameters.Long(WireWords.RealmUid);
        return Realms.Read(call.Store, realm) is { } document
            ? ServerReply.Success(Describe(call, realm, document))
            : ServerReply.Failure(Error.LookupNotFound, $"There is no realm {realm}.");
    }

    protected abstract JsonData Describe(CommandCall call, long realm, JsonData document);
}

/// <summary>Who and what stands in a grid, and whose ground it is.</summary>
public sealed class RealmGrid() : RealmCommand(WireWords.Grid)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document) =>
        call.World.OpenMap(call.Store).DescribeGrid(realm, call.Parameters.Int(WireWords.GridX), call.Parameters.Int(WireWords.GridY));
}

/// <summary>Who and what stands on a tile and beside it.</summary>
public sealed class RealmPosition() : RealmCommand(WireWords.Position)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document) =>
        call.World.OpenMap(call.Store).DescribeSurroundings(realm, call.Parameters.Int(WireWords.X), call.Parameters.Int(WireWords.Y));
}

/// <summary>The realm's own record.</summary>
public sealed class RealmLoad() : RealmCommand(WireWords.Load)
{
    protected override JsonData Describe(CommandCall call, long realm, JsonData document) => new() { [LinkWords.Result] = document };
}
