namespace Solvane.GameModel.Data;

/// <content>The way out, the stay and the way back. The server decides when one ends; between its words the times stand for it.</content>
public partial class March
{
    private static long Now => TimerManager.GetServerTimeSeconds();

    public bool IsStageComplete() => Now >= StageCompleteTime;

    public bool IsCompleted() => completed;

    public long GetStageTimeRemaining() => Math.Max(0, StageCompleteTime - Now);

    /// <summary>How much of the current leg is done, from 0 to 1.</summary>
    public float GetProgress()
    {
        long now = TimerManager.GetServerTimeMilliSeconds();
        if (StageCompleteTime * 1000 < now)
            return 1;
        float passed = now - (StageStartTime * 1000);
        float whole = (StageCompleteTime - StageStartTime) * 1000;
        // A leg without length is over as soon as it begins.
        return whole == 0 ? (passed >= 0 ? 1 : 0) : Math.Clamp(passed / whole, 0, 1);
    }

    public bool CanRecall() => Stage switch
    {
        MarchStage.Marching => !FreeRecall || !IsStageComplete(),
        MarchStage.Interacting => !IsStageComplete() && Intent is MarchIntent.Gather or MarchIntent.Contest or MarchIntent.Secure,
        _ => false,
    };

    /// <summary>Leaves the city.</summary>
    public void Start()
    {
        bool isOwn = IsOwnedByCurrentPlayer();
        Stage = MarchStage.Marching;
        StageStartTime = Now;
        if (Hero is { StructureUid: not 0 } hero)
        {
            SharedStructureUtils.RemoveHero(hero);
            if (isOwn)
                SharedHeroUtils.Raise(hero, HeroEventType.Deployed);
        }
        foreach (AssignedCarrier assigned in isOwn ? carriers : [])
        {
            if (owner!.GetCarrier(assigned.id) is { } carrier)
                carrier.AddMarchCount();
        }
        StageCompleteTime = StageStartTime + CalculateMarchDuration();
        if (isOwn && SharedMarchUtils.IsHostileIntent(Intent))
            owner!.Controller?.CancelShield(owner.GetHome());
        if (Intent == MarchIntent.Delivery)
            PayDelivery();
        FireEvent(MarchEventType.MarchStart, silent: false);
    }

    /// <summary>Arrives; the answer to what happens there follows at once.</summary>
    public void Interact()
    {
        Stage = MarchStage.Interacting;
        FireEvent(MarchEventType.MarchInteract, silent: false);
    }

    /// <summary>Stays at the destination for a time that the server names.</summary>
    public void SetInteracting(long stageStartTime, long stageCompleteTime)
    {
        (Stage, StageStartTime, StageCompleteTime) = (MarchStage.Interacting, stageStartTime, stageCompleteTime);
        // The time is for the bonuses of the arrival, whatever ends or begins during the stay.
        if (Intent == MarchIntent.Gather)
            GatherModifier = GetMarchStatValue(MarchExtensions.GatherStat);
    }

    public void Return() => Return(recall: false, playReturnSound: true);

    public void Return(bool recall, bool playReturnSound)
    {
        Stage = MarchStage.Returning;
        StageStartTime = Now;
        StageCompleteTime = StageStartTime + CalculateMarchDuration();
        FireEvent(recall ? MarchEventType.MarchRecall : MarchEventType.MarchReturning, silent: !playReturnSound);
    }

    public void Recall()
    {
        recalling = true;
        Return(recall: true, playReturnSound: false);
    }

    /// <summary>There was nothing to do at the destination.</summary>
    public void InteractFailed()
    {
        recalling = true;
        Return(recall: true, playReturnSound: true);
    }

    /// <param name="adjustTime">Whether the way back is as long as the way that was made.</param>
    public void RecallByPlayer(bool adjustTime)
    {
        recalling = true;
        // Only on the way out is progress a distance; elsewhere it is time spent at work.
        float? travelled = adjustTime && Stage == MarchStage.Marching && !IsStageComplete() ? GetProgress() : null;
        Stage = MarchStage.Returning;
        long duration = CalculateMarchDuration();
        long back = travelled is { } part ? GameMath.Floor(part * duration) : duration;
        (StageStartTime, StageCompleteTime) = (Now + back - duration, Now + back);
        FireEvent(MarchEventType.MarchRecall, silent: false);
    }

    /// <summary>An item has made the march faster, and the server tells by how much.</summary>
    public void Hasten(long stageStartTime, long stageCompleteTime)
    {
        if (StageCompleteTime > 0 && StageCompleteTime < stageCompleteTime)
        {
            LogUtils.LogWarning("Stage complete time increased");
            LogUtils.LogWarning($"Stage complete time new: {stageCompleteTime} old: {StageCompleteTime} server: {Now}");
        }
        (StageStartTime, StageCompleteTime) = (stageStartTime, stageCompleteTime);
        FireEvent(MarchEventType.MarchBoosted, silent: false);
    }

    /// <summary>Goes on where the server says the march is.</summary>
    public void Resume() => FireEvent(MarchEventType.MarchResume, silent: false);

    /// <summary>Follows a newer copy of the same march.</summary>
    public void Update(March other)
    {
        // A march that turns back without a stay has met nobody.
        if (Stage == MarchStage.Marching && other.Stage == MarchStage.Interacting)
        {
            Stage = MarchStage.Interacting;
            FireEvent(MarchEventType.MarchInteract, silent: false);
        }
        UpdateCopyFields(other);
        FireEvent(MarchEventType.MarchResume, silent: false);
    }

    public void UpdateCopyFields(March other)
    {
        (Stage, StageStartTime, StageCompleteTime, Intent) = (other.Stage, other.StageStartTime, other.StageCompleteTime, other.Intent);
        (StartX, StartY, DestinationX, DestinationY) = (other.StartX, other.StartY, other.DestinationX, other.DestinationY);
        intersects = other.intersects;
        (recalled, failed) = (other.recalled, other.failed);
    }

    public void FireEvent(MarchEventType eventType, bool silent) =>
        SharedPlayerUtils.Raise(hub => hub.InvokeMarchEvent(new MarchEventArgs(owner, this, eventType, silent)));

    /// <summary>Nobody was there to trade with, so nothing is taxed.</summary>
    public void PayTaxBack()
    {
        foreach (Currency carried in currencies)
            owner?.CurrencySet.Add(carried.subtype, GetTax(carried), RewardSource.MarchRefund);
    }

    // The receiver gets what is carried; the tax comes on top.
    private void PayDelivery()
    {
        TaxModifier = owner?.GetStatValue("march_currency_tax_modifier") ?? 0;
        foreach (Currency carried in currencies)
        {
            long tax = GetTax(carried);
            long total = carried.Quantity + tax;
            if (owner?.CurrencySet.CanSubtract(carried.subtype, total) != true)
                LogUtils.LogError($"Unable to take enough delivery costs: {carried.subtype}Total: {total} Tax: {tax}");
            owner?.CurrencySet.Subtract(carried.subtype, total, RewardSource.MarchDelivery);
        }
    }

    private long GetTax(Currency carried) => GameMath.Ceiling(TaxModifier * carried.Quantity);
}
