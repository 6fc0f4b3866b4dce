/*
 * Keeps the player's marches and numbers them. A march that already has its number enters through
 * AddExistingMarch, which completes its carriers, lists it and sets its owner. Lookups scan the
 * list and give null when nothing fits.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    public readonly List<March> marches = [];
    [From("last_march_id")] public long LastMarchId { get; set; }

    public List<March> GetMarches() => marches;

    public March? GetMarch(long marchId) => marches.Find(one => one.Id == marchId);

    public long NextMarchId() => ++LastMarchId;

    /// <summary>Numbers a new march and sends it off.</summary>
    public void AddMarch(March march) => throw new NotImplementedException();

    /// <summary>Takes a march that the server has numbered.</summary>
    public void AddExistingMarch(March march)
    {
        SetCarrierInfo(march);
        marches.Add(march);
        march.owner = this;
    }

    /// <summary>
    /// Must run before AssignedCarrier.GetCarrier is first called, because that method caches a
    /// carrier with the level it sees then.
    /// </summary>
    public void SetCarrierInfo(March? march)
    {
        foreach (AssignedCarrier assigned in march?.carriers ?? [])
        {
            if (GetCarrier(assigned.id) is not { } carrier)
                continue;
            if (assigned.carrierLevel == 0)
                assigned.carrierLevel = carrier.Level;
            if (assigned.carrierSubtype == null || assigned.carrierSubtype == carrier.type)
                assigned.carrierSubtype = carrier.subtype;
        }
    }

    public void RemoveMarch(March march) => marches.Remove(march);

    /// <summary>
    /// Returns the first march with the Rally intent, in the order they were added.
    /// </summary>
    public March? GetRallyMarch() => marches.Find(one => one.Intent == MarchIntent.Rally);

    public bool HasRallyInProgress() => throw new NotImplementedException();

    public void RecallHostileMarches() => throw new NotImplementedException();

    public void RecallInteractingMarches() => throw new NotImplementedException();
}
