namespace Solvane.GameModel.Data;

[Document("buff", Client = true)]
public partial class BuffClient : ClientGameMold, INameable
{
    [Key] public TranslateEntryClient? name;
    [Key] public TranslateEntryClient? description;
    [Key] public SpriteRefClient? sprite;
    [Key] public string? buff_group_subtype;

    /// <summary>A buff without a name of its own goes by the name of the stat it changes.</summary>
    public string? GetName() =>
        string.IsNullOrEmpty(name?.tag) ? MoldManager.Get()?.FindMold<StatMold>(subtype)?.name ?? name?.tag : name.tag;
}
