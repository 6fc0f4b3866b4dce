namespace Solvane.ClientCore.WorldMap;

/// <summary>The loadouts of everyone who has played on this device.</summary>
public sealed class LoadoutFile : PlayerLists<LoadoutList>
{
    public LoadoutLoadingState GetLoadingState() => (LoadoutLoadingState)State;

    public void SetLoadingState(LoadoutLoadingState state) => State = (int)state;

    /// <summary>Null until the first list was asked for.</summary>
    public IReadOnlyList<LoadoutList>? GetLoadoutLists() => Lists;

    /// <inheritdoc cref="PlayerLists{TList}.Find"/>
    public LoadoutList? GetLoadoutList(long playerUid, bool create) => Find(playerUid, create);

    protected override LoadoutList Begin(long playerUid) => new(playerUid);
}
