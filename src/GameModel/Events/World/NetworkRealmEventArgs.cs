/*
 * Wraps a NetworkRealmEvent so that it can be passed to event handlers.
 */
namespace Solvane.GameModel.Events;

public sealed class NetworkRealmEventArgs(NetworkRealmEvent realmEvent) : EventArgs
{
    public readonly NetworkRealmEvent realmEvent = realmEvent;
}
