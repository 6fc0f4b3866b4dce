using System.Globalization;

namespace Solvane.LocalServer.Commands;

/// <summary>The client has had these events; they are not sent again.</summary>
public sealed class EventAcknowledge : CommandHandler
{
    public override string Path => CommandInterface.Event + WireWords.Acknowledge;

    public override ServerReply Handle(CommandCall call)
    {
        // Kicks and the like are never stored, and their keys are no numbers.
        call.Store.Events.Acknowledge(call.Player, call.Parameters.Texts(WireWords.EventKeys)
            .Select(key => long.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out long id) ? id : 0));
        return ServerReply.Success();
    }
}
