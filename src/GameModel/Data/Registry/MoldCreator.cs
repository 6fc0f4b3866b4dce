/*
 * Binds one type key to the document class T, so that a subclass has to supply only Create and
 * Convert.
 */
namespace Solvane.GameModel.Data;

public abstract class MoldCreator<T>(string type) : IMoldCreator
    where T : JsonGameMold, new()
{
    public virtual JsonGameMold CreateMold() => Create();

    public virtual string GetMoldType() => type;

    public abstract T Create();

    public virtual Type GetMoldClassType() => typeof(T);

    public abstract GameData? Convert(JsonGameMold? mold);
}
