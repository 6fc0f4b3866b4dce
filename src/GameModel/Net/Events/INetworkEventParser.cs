namespace Solvane.GameModel.Net;

/// <summary>Knows the kinds of events.</summary>
public interface INetworkEventParser
{
    /// <summary>The event with its data read; a kind that is not known gives a plain one.</summary>
    AbstractNetworkEvent ParseEvent(string type, JsonData eventJson);

    /// <summary>The inbox entry that comes with events of this type; null for all other types.</summary>
    AbstractNotificationEvent? CreateNotificationEvent(string type, JsonData eventJson);

    INotificationParser? GetNotificationParser();
}
