namespace Solvane.LocalServer.Commands;

/// <summary>
/// Does one command of the clients. To add a command, add one class; <see cref="CommandTable"/> finds it.
/// One object serves all players, so a handler keeps nothing between two calls.
/// </summary>
public abstract class CommandHandler
{
    /// <summary>Where the command is called, such as "/player/load".</summary>
    public abstract string Path { get; }

    /// <summary>
    /// Whether it only reads what is stored, and does not ask the rules. It is then done beside all others, without waiting for them.
    /// </summary>
    public virtual bool IsQuestion => false;

    /// <summary>
    /// Whether a question finds everything that it asks about. If not, it takes its turn like all others, and may make what is missing.
    /// </summary>
    public virtual bool CanAnswer(CommandCall call) => true;

    /// <summary>
    /// Whether places in challenges are decided before it is done, once some are over. It then waits until all who take part were visited,
    /// while others go on. So does whoever brings somebody into an alliance or out of it: what is over by then counts for those who were
    /// in it.
    /// </summary>
    /// <param name="parameters">What comes with the command.</param>
    public virtual bool SettlesChallenges(FormParameters parameters) => false;

    /// <summary>A failure takes back whatever was changed.</summary>
    public abstract ServerReply Handle(CommandCall call);
}
