namespace Solvane.Game.Store;

/// <summary>Stands in for that store where the game server does, and nothing costs money.</summary>
/// <param name="owner">The window that is told when it goes wrong.</param>
public sealed class LocalContentStore(Component owner) : IContentStore
{
    public void ShowPage(int id, Purchase pack, Action bought) =>
        LocalStoreLibrary.Ask(LanguageContext.GetServerLanguageEntry(pack.Name) ?? pack.subtype, isTaken =>
        {
            if (!isTaken)
                return;
            var task = new ContentPayTask(id);
            task.RequestReceivedEvent.Add((_, _) => bought());
            owner.Try(task);
        });
}
