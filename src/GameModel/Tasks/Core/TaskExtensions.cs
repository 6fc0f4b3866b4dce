namespace Solvane.GameModel.Tasks;

public static class TaskExtensions
{
    /// <summary>
    /// The records that a reply lists, each read over its template; what names no template is left out. Null when it is no list.
    /// </summary>
    public static List<TRuntime>? GetList<TRuntime, TMold>(this BaseTask task, JsonData? list)
        where TRuntime : GameData
        where TMold : JsonGameMold
    {
        if (list is not { IsArray: true })
            return null;
        if (StaticMoldManager.Instance.GetMoldCreator(typeof(TMold)) is not { } creator)
        {
            LogUtils.LogError("Mold Creator missing for type: " + typeof(TMold).FullName);
            return null;
        }

        var records = new List<TRuntime>(list.Count);
        foreach (JsonData? element in list.Items)
        {
            if (MoldManager.Get()?.MergeWithMold<TMold>(element) is { } document)
                records.Add((TRuntime)creator.Convert(document)!);
        }

        return records;
    }
}
