namespace Solvane.GameModel.Data;

public partial class Player
{
    public readonly List<March> marches = [];

    /// <summary>Numbers of marches that the server has made just before the player's last one, and of which the player is about to hear.</summary>
    private (long Next, long End) untoldMarchIds;

    [From("last_march_id")] public long LastMarchId { get; set; }

    private bool HasUntoldMarches => untoldMarchIds.Next < untoldMarchIds.End;

    public March? GetMarch(long marchId) => marches.Find(one => one.Id == marchId);

    public long NextMarchId() => HasUntoldMarches ? untoldMarchIds.Next++ : ++LastMarchId;

    /// <summary>Gives a new march the number that it has on the server. What that has skipped belongs to others, such as a rally that has just left.</summary>
    public void SetMarchId(March march, long id)
    {
        untoldMarchIds = (march.Id == LastMarchId ? march.Id : LastMarchId + 1, id);
        (march.Id, LastMarchId) = (id, Math.Max(LastMarchId, id));
    }

    /// <summary>Numbers a new march and sends it off.</summary>
    public void AddMarch(March march)
    {
        if (marches.Contains(march))
        {
            LogUtils.LogError("March added TWICE!");
            return;
        }
        SkipTakenMarchIds(march);
        int place = HasUntoldMarches ? marches.FindIndex(one => one.Id >= untoldMarchIds.End) : -1;
        march.Id = NextMarchId();
        marches.Insert(place < 0 ? marches.Count : place, march);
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
            if (assigned.carrierLevel == 0)
                assigned.carrierLevel = carrier.Level;
            if (assigned.carrierSubtype == null || assigned.carrierSubtype == carrier.type)
                assigned.carrierSubtype = carrier.subtype;
        }
    }

    public void RemoveMarch(March march) => marches.Remove(march);

    public March? GetRallyMarch() => marches.Find(one => one.Intent == MarchIntent.Rally);

    public bool HasRallyInProgress()
    {
        string? rallySubtype = SharedPlayerUtils.GetServiceNoErrors<IStructureService>()?.GetRallyStructureSubtype();
        return GetRallyMarch() != null
            || (rallySubtype != null
                && cities.Exists(one => SharedRallyUtils.IsRallyInProgress(one.GetHighestLevelStructureByBuildingType(rallySubtype))));
    }

    /// <summary>Calls off every attack, as whoever takes shelter must.</summary>
    public void RecallHostileMarches()
    {
        foreach (March march in marches.FindAll(one => SharedMarchUtils.IsHostileIntent(one.Intent)))
        {
            if (march.Stage == MarchStage.Marching)
                march.RecallByPlayer(adjustTime: true);
            else if (IsInteracting(march))
                march.Recall();
        }
    }

    public void RecallInteractingMarches() => marches.FindAll(IsInteracting).ForEach(one => one.Recall());

    private static bool IsInteracting(March march) => march.Stage == MarchStage.Interacting && !march.IsStageComplete();

    // The count falls behind when the server has made marches that this client has not heard of.
    private void SkipTakenMarchIds(March march)
    {
        if (HasUntoldMarches || GetMarch(LastMarchId + 1) == null)
            return;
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
