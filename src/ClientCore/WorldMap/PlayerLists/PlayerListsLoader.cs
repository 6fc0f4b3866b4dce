namespace Solvane.ClientCore.WorldMap;

/// <summary>Reads and writes the lists of one kind.</summary>
/// <param name="name">What they are called in their file.</param>
public abstract class PlayerListsLoader<TList>(string name)
    where TList : class, IPlayerList
{
    /// <summary>
    /// Fills the lists from a file. One that makes no sense is set aside, and the lists stay empty. One that cannot be read yet is read
    /// when somebody asks again, as lists that were begun anew would replace it.
    /// </summary>
    protected void Load(PlayerLists<TList> file, string? path)
    {
        JsonData? lists = null;
        if (path != null && !new PlayerListsFile(path, name).TryRead(out lists))
        {
            file.EndLoading(isRead: false);
            return;
        }

        if (lists != null)
        {
            file.Clear();
            if (CanRead(lists))
            {
                foreach (var (player, entries) in PlayerListsFile.Each(lists))
                    Read(file.Find(player, create: true)!, entries);
            }
        }

        file.EndLoading(isRead: true);
    }

    protected void Save(PlayerLists<TList>? file, string? path)
    {
        if (file?.IsLoaded() != true || path == null)
            return;
        if (file.Lists is { } lists)
            new PlayerListsFile(path, name).Save(lists.Select(one => (one.GetPlayerUid(), Write(one))));
        else
            LogUtils.LogError($"The file with {name} was supposed to be loaded, but is null.");
    }

    protected virtual bool CanRead(JsonData lists) => true;

    /// <summary>Adds what makes sense.</summary>
    protected abstract void Read(TList list, IEnumerable<JsonData> entries);

    protected abstract IEnumerable<JsonData?> Write(TList list);
}
