/*
 * Defers building a runtime record until GetInstance is called, then keeps it. The source is
 * either a document at hand or a LazyMold, whose template is looked up no sooner than needed.
 * Create finds the creator by the document's type and converts.
 */
namespace Solvane.GameModel.Data;

/// <summary>A runtime record that is built from its document when it is first used; after a failure the next use tries again.</summary>
public sealed class LazyInstance<TInstance, TMold>
    where TInstance : GameData
    where TMold : JsonGameMold, new()
{
    private readonly LazyMold<TMold>? moldWrapper;
    private readonly TMold? mold;
    private TInstance? instance;

    public LazyInstance(TMold mold) => this.mold = mold;

    public LazyInstance(LazyMold<TMold> mold) => moldWrapper = mold;

    public TMold? GetMold() => mold ?? moldWrapper?.GetMold();

    /// <summary>
    /// Can answer from the reference alone, without loading the template.
    /// </summary>
    public string? GetSubtype() => mold?.subtype ?? moldWrapper?.GetSubtype();

    /// <summary>
    /// Has no lock, so two threads calling at once may each build a record.
    /// </summary>
    public TInstance? GetInstance() => instance ??= Create();

    private TInstance? Create()
    {
        if (GetMold() is not { } document)
        {
            FrameworkLogger.Warning("Unable to get instance as there is no mold");
            return null;
        }
        if (StaticMoldManager.Instance.GetMoldCreator(document.type) is not { } creator)
        {
            FrameworkLogger.Warning("Unable to get instance as there is no mold creator");
            return null;
        }
        try
        {
            // The cast throws when the creator yields another type; the catch below logs that like
            // any failed conversion and returns null.
            return (TInstance?)creator.Convert(document);
        }
        catch (Exception e)
        {
            FrameworkLogger.Exception(e);
            return null;
        }
    }
}
