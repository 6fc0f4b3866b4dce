namespace Solvane.ClientCore.WorldMap;

/// <summary>The loadouts of everyone who has played on this device.</summary>
public sealed class LoadoutFile : PlayerLists<LoadoutList>
{
    public LoadoutLoadingState GetLoadingState() => (LoadoutLoadingState)State;

    public void SetLoadingState(LoadoutLoadingState state) => State = (int)state;

    protected override LoadoutList Begin(long playerUid) => new(playerUid);
}
