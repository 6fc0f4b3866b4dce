namespace Solvane.LocalServer.World;

/// <summary>
/// Troops and heroes with other players that one of the two has given up: they are to go home. Whoever was given up in what the store takes
/// back stays where they are.
/// </summary>
internal sealed class GivenUpGuests
{
    private HashSet<Guest> guests = [];

    public IReadOnlyCollection<Guest> All => guests;

    public void Add(StoreChange store, IReadOnlyCollection<Guest> more)
    {
        if (more.Count > 0)
            Replace(store, [.. guests, .. more]);
    }

    public void Clear(StoreChange store)
    {
        if (guests.Count > 0)
            Replace(store, []);
    }

    private void Replace(StoreChange store, HashSet<Guest> now)
    {
        HashSet<Guest> before = guests;
        guests = now;
        store.WhenUndone(() => guests = before);
    }
}
