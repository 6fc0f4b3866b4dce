namespace Solvane.GameModel.Tasks;

/// <summary>Commands that the server has not answered yet.</summary>
internal static class Orders
{
    private static NetCommandHandler? Commands => GameClient.GetManager()?.GetNetworkHandler()?.CommandHandler;

    /// <summary>Something that the player has done, which makes what the server says of them now older; null when there is none.</summary>
    public static NetCommand? FindDeed() => Commands?.Find(IsDeed);

    public static bool IsDeed(NetCommand command) =>
        !command.IsQuestion
        && !command.Command.EndsWith("/" + WireWords.Load, StringComparison.Ordinal)
        && !command.Command.StartsWith(CommandInterface.Event, StringComparison.Ordinal);

    public static bool IsUnderWay(string command) => IsUnderWay(one => one.Command == command);

    /// <summary>Whether one with the same parameters is; those that were added on its way do not count.</summary>
    public static bool IsUnderWay(NetCommand order) => IsUnderWay(one =>
        one.Command == order.Command && $"{one.Params}&".StartsWith($"{order.Params}&", StringComparison.Ordinal));

    public static bool IsUnderWay(Predicate<NetCommand> match) => Commands?.ContainsCommand(match) == true;

    /// <inheritdoc cref="NetCommandHandler.Refuse"/>
    public static void Refuse(Predicate<NetCommand> match, Error error) => Commands?.Refuse(match, error);

    /// <inheritdoc cref="NetCommandHandler.Withdraw"/>
    public static bool Withdraw(Predicate<NetCommand> match) => Commands?.Withdraw(match) == true;

    /// <summary>Refuses what waits for the id of something that the server has refused.</summary>
    public static void RefuseHopeless() =>
        Refuse(command => command.Prerequisite is UniqueIdPrerequisite { IsHopeless: true }, Error.LookupNotFound);
}
