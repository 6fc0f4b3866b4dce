/*
 * Keeps the player's marches and the counter that numbers them. A march that starts here goes
 * through AddMarch, which steps over taken ids, assigns the next one and then recalls or starts
 * the march; one that already has its number goes through AddExistingMarch, which fills in carrier
 * details instead. The recall methods and the rally check work on the same list.
 */
namespace Solvane.GameModel.Data;

public partial class Player
{
    public readonly List<March> marches = [];
    [From("last_march_id")] public long LastMarchId { get; set; }

    public March? GetMarch(long marchId) => marches.Find(march => march.Id == marchId);

    public long NextMarchId() => ++LastMarchId;

    /// <summary>Numbers a new march and sends it off.</summary>
    public void AddMarch(March march)
    {
        if (marches.Contains(march))
        {
            LogUtils.LogError("March added TWICE!");
            return;
        }
        // Must run before the march joins the list and takes its number: it moves LastMarchId past
        // ids in use, and NextMarchId then returns the first free one.
        SkipTakenMarchIds(march);
        marches.Add(march);
        march.Id = NextMarchId();
        // The owner is set before Recall or Start, so both run on a march that already knows its
        // player.
        march.owner = this;
        if (march.Stage == MarchStage.Returning)
            march.Recall();
        else if (march.Stage == MarchStage.Staging)
            march.Start();
        else
            LogUtils.LogError($"March was added with a bad stage: {march.Stage} intent: {march.Intent}");
    }

    /// <summary>Takes a march that the server has numbered.</summary>
    public void AddExistingMarch(March march)
    {
        SetCarrierInfo(march);
        marches.Add(march);
        march.owner = this;
    }

    public void SetCarrierInfo(March? march)
    {
        foreach (AssignedCarrier assigned in march?.carriers ?? [])
        {
            if (GetCarrier(assigned.id) is not { } carrier)
                continue;
            // Level 0 counts as not filled in; any other level is kept, even if the carrier's own
            // differs.
            if (assigned.carrierLevel == 0)
                assigned.carrierLevel = carrier.Level;
            // A subtype that is missing, or that merely holds the carrier's type, is replaced by
            // the carrier's real subtype.
            if (assigned.carrierSubtype == null || assigned.carrierSubtype == carrier.type)
                assigned.carrierSubtype = carrier.subtype;
        }
    }

    public void RemoveMarch(March march) => marches.Remove(march);

    public March? GetRallyMarch() => marches.Find(march => march.Intent == MarchIntent.Rally);

    public bool HasRallyInProgress()
    {
        // Without the structure service this is null, and only the player's own marches decide the
        // result.
        string? rallySubtype = SharedPlayerUtils.GetServiceNoErrors<IStructureService>()?.GetRallyStructureSubtype();
        return GetRallyMarch() != null
            || (rallySubtype != null
                && cities.Exists(city => SharedRallyUtils.IsRallyInProgress(city.GetHighestLevelStructureByBuildingType(rallySubtype))));
    }

    /// <summary>Calls off every attack, as whoever takes shelter must.</summary>
    public void RecallHostileMarches()
    {
        // FindAll gives a separate list, so a recall may change marches without breaking the loop.
        foreach (March march in marches.FindAll(one => SharedMarchUtils.IsHostileIntent(one.Intent)))
        {
            if (march.Stage == MarchStage.Marching)
                march.RecallByPlayer(adjustTime: true);
            else if (IsInteracting(march))
                march.Recall();
        }
    }

    public void RecallInteractingMarches() => marches.FindAll(IsInteracting).ForEach(march => march.Recall());

    private static bool IsInteracting(March march) => march.Stage == MarchStage.Interacting && !march.IsStageComplete();

    // The count falls behind when the server has made marches that this client has not heard of.
    private void SkipTakenMarchIds(March march)
    {
        if (GetMarch(LastMarchId + 1) == null)
            return;
        // With LastMarchId 7 and marches 8 and 9 present, the loop stops at 9 and the new march
        // becomes 10.
        while (GetMarch(LastMarchId + 1) is { } present)
        {
            bool isSame = (present.Intent, present.StartX, present.StartY, present.DestinationX, present.DestinationY)
                == (march.Intent, march.StartX, march.StartY, march.DestinationX, march.DestinationY);
            LogUtils.LogError("Correcting Duplicate March ID");
            LogUtils.LogError($"March with this ID was already present: {present.Id} Last March Id: {LastMarchId} Match: {isSame}");
            LastMarchId++;
        }
        new MarchValidateTask().Execute();
    }
}
