namespace Solvane.GameModel.Data;

/// <summary>A missile silo on the map. Alliances fight for it until one owns it; that one may launch what it holds for a time.</summary>
public sealed class WorldMapSilo(Location location, long realmUid)
{
    public int X => location.X;

    public int Y => location.Y;

    public long RealmUid => realmUid;

    private static long Now => TimerManager.GetServerTimeSeconds();

    public Location GetLocation() => location;

    public long GetLeadingAllianceUid() => location.GetLeadingAlliance()?.Alliance ?? -1;

    public string? GetLeadingAllianceTag() => location.GetLeadingAlliance()?.networkAllianceTag;

    public bool IsActive() => location.ExpireTime >= 1 && Now < location.ExpireTime;

    public bool IsContested() => location.ExpireTime < 1;

    public long GetRemainingTime() => location.ExpireTime - Now;

    public bool IsNukeCooldownActive() => Now < location.LastActivateTime + location.ActivateCooldown;

    public bool CanLaunchNuke() => IsActive() && !IsNukeCooldownActive() && GetNukes() > 0;

    public int GetNukes() => location.Activates;

    public int GetAlliancePoints(long allianceUid) => allianceUid <= 0 ? 0 : location.GetAllianceControl(allianceUid)?.Points ?? 0;
}
