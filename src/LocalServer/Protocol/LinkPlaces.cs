using System.Net;

namespace Solvane.LocalServer.Protocol;

/// <summary>How many links there may be, so that nobody takes them all.</summary>
/// <param name="all">In all.</param>
/// <param name="ofOne">From one address.</param>
/// <param name="log">Tells that somebody was refused.</param>
internal sealed class LinkPlaces(int all, int ofOne, LimitedLog log)
{
    private readonly Lock gate = new();
    private readonly Dictionary<IPAddress, int> taken = [];
    private int sum;
    private bool isRefusing;

    public bool HasRoom(IPAddress address)
    {
        lock (gate)
            return sum < all && taken.GetValueOrDefault(address) < ofOne;
    }

    public bool Take(IPAddress address)
    {
        lock (gate)
        {
            int before = taken.GetValueOrDefault(address);
            if (!HasRoom(address))
            {
                // One line for all that are refused in a row.
                if (!isRefusing)
                    log.MessageLogError($"Server: there are {sum} links, {before} of them from {address}. More are refused.");
                isRefusing = true;
                return false;
            }

            isRefusing = false;
            taken[address] = before + 1;
            sum++;
            return true;
        }
    }

    public void Leave(IPAddress address)
    {
        lock (gate)
        {
            sum--;
            if (--taken[address] == 0)
                taken.Remove(address);
        }
    }
}
