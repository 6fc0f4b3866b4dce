using System.Globalization;

namespace Solvane.LocalServer.Commands;

/// <summary>The client has had these events; they are not sent again.</summary>
public sealed class EventAcknowledge : CommandHandler
{
    public override string Path => CommandInterface.Event + WireWords.Acknowledge;

    public override ServerReply Handle(CommandCall call)
    {
        foreach (string key in call.Parameters.Texts(WireWords.EventKeys))
        {
            // Kicks and the like are never stored, and their keys are no numbers.
            if (long.TryParse(key, NumberStyles.None, CultureInfo.InvariantCulture, out long id))
                call.Store.Events.Acknowledge(call.Player, id);
        }
        return ServerReply.Success();
    }
}
