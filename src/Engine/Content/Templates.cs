namespace Solvane.Engine;

/// <summary>The template files of the content.</summary>
public static class Templates
{
    private static readonly Dictionary<string, SceneObject?> prototypes = [];
    private static readonly Dictionary<Type, Action<Component, string, string>> keyReaders = [];

    /// <summary>Whether there is a template of that name. Reads nothing.</summary>
    public static bool Exists(string name) => ContentFolder.Find("templates", name) != null;

    /// <summary>The templates that are named after a class of this kind.</summary>
    public static IEnumerable<string> NamesOf<T>() where T : Component =>
        ContentFolder.Files("templates").Keys.Where(name => ComponentTypes.Find(name)?.IsSubclassOf(typeof(T)) == true)
            .Order(StringComparer.Ordinal);

    /// <summary>The prototype of that name, to be cloned; null when there is none.</summary>
    public static SceneObject? Find(string name)
    {
        if (prototypes.TryGetValue(name, out var known))
            return known;
        var errors = new ContentErrors();
        var found = Find(name, errors);
        errors.Log();
        return found;
    }

    /// <summary>
    /// Has language keys told to a component of their own, which is added beside each text that names one. The text itself is the
    /// fallback.
    /// </summary>
    /// <typeparam name="TText">The class whose elements may name a key.</typeparam>
    /// <typeparam name="TKey">The component that keeps the key.</typeparam>
    /// <param name="tell">Called with the new component, the key and the fallback.</param>
    public static void ReadKeys<TText, TKey>(Action<TKey, string, string> tell) where TText : Component where TKey : Component =>
        keyReaders[typeof(TText)] = (text, key, fallback) =>
            tell((TKey)text.Object.Add(typeof(TKey)), key, fallback);

    internal static SceneObject? Find(string name, ContentErrors errors)
    {
        if (prototypes.TryGetValue(name, out var known))
            return known;
        if (ContentFolder.Find("templates", name) == null)
            return null;
        prototypes[name] = null;
        if (new TemplateReader(errors).ReadTemplate(name) is not { } node)
            return null;
        var builder = new TemplateBuilder(errors);
        // Known before it is wired, since two templates may name each other.
        var prototype = prototypes[name] = builder.Construct(node);
        builder.Wire();
        return prototype;
    }

    internal static void TellKey(Component text, string key, string fallback)
    {
        for (var t = text.GetType(); t != null; t = t.BaseType)
        {
            if (!keyReaders.TryGetValue(t, out var tell))
                continue;
            tell(text, key, fallback);
            return;
        }
    }

    /// <summary>Forgets all files, for another content folder.</summary>
    internal static void Reset()
    {
        prototypes.Clear();
        TemplateReader.Forget();
        Styles.Forget();
    }
}
