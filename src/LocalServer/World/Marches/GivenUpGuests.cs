namespace Solvane.LocalServer.World;

/// <summary>
/// Troops and heroes with other players that one of the two has given up: they are to go home. Whoever was given up in what the store takes
/// back stays where they are.
/// </summary>
internal sealed class GivenUpGuests
{
    private HashSet<Guest> guests = [];

    public void Add(StoreChange store, IReadOnlyCollection<Guest> more)
    {
        if (more.Count > 0)
            Replace(store, [.. guests, .. more]);
    }

    /// <summary>Sends them home until nobody is left who was given up.</summary>
    /// <param name="happening">At which they set out.</param>
    public void SendHome(Happening happening)
    {
        // The time that passes for their hosts may end the stay of others.
        HashSet<Guest> sent = [];
        while (guests.FirstOrDefault(one => !sent.Contains(one)) is { } one)
        {
            sent.Add(one);
            // With a host whose record fails, nobody could do or arrive anywhere who has troops there.
            happening.Store.TryAlone(() =>
            {
                if (one.Hero > 0)
                    Captivity.Follow(happening, one);
                else
                    Garrison.SendHome(happening, one);
            });
        }

        if (guests.Count > 0)
            Replace(happening.Store, []);
    }

    private void Replace(StoreChange store, HashSet<Guest> now)
    {
        HashSet<Guest> before = guests;
        guests = now;
        store.WhenUndone(() => guests = before);
    }
}
