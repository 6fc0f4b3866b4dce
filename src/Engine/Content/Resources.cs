namespace Solvane.Engine;

/// <summary>Loads sprites, sounds, materials, templates and data files of the content folder by name.</summary>
public static class Resources
{
    private static readonly Dictionary<Type, (string Kind, Func<string, string, ContentErrors, object?> Read)> readers = [];
    private static readonly Dictionary<(Type Type, string Name), object> loaded = [];

    /// <summary>What was let go of, and may still be in use.</summary>
    private static readonly Dictionary<(Type Type, string Name), WeakReference> released = [];

    /// <summary>Null when there is no such file. The same path gives the same object.</summary>
    /// <param name="path">The file's name; folders before it and an ending after it are passed over.</param>
    public static T? Load<T>(string path) where T : class
    {
        var errors = new ContentErrors();
        var name = Path.GetFileNameWithoutExtension(path);
        var found = typeof(T) == typeof(SceneObject) || typeof(Component).IsAssignableFrom(typeof(T))
            ? Templates.Find(name, errors) is { } template ? References.Find(template, typeof(T)) ?? Refuse(template) : null
            : Find(typeof(T), name, errors);
        errors.Log();
        return (T?)found;

        object? Refuse(SceneObject template)
        {
            ProgramLog.Error($"The template {template.Name} has no {typeof(T).Name}.");
            return null;
        }
    }

    /// <summary>Loads within the next frames; several loads share them.</summary>
    public static LoadOperation<T> LoadAsync<T>(string path) where T : class
    {
        var operation = new LoadOperation<T>();
        Loads.Add(() => operation.Finish(Load<T>(path)));
        return operation;
    }

    /// <summary>The names of all sprites, sounds or materials in a folder of theirs, such as Research.</summary>
    public static IEnumerable<string> NamesIn<T>(string folder) where T : class
    {
        if (KindOf(typeof(T)) is not { } kind)
            return [];
        var start = Path.Combine(ContentFolder.Root, kind, folder) + Path.DirectorySeparatorChar;
        return ContentFolder.Files(kind).Where(file => file.Value.StartsWith(start, StringComparison.Ordinal)).Select(file => file.Key);
    }

    /// <summary>Lets go of something loaded. The next load reads it anew.</summary>
    public static void Release(object o)
    {
        foreach (var (key, value) in loaded)
        {
            if (ReferenceEquals(value, o))
                loaded.Remove(key);
        }

        foreach (var (key, reference) in released)
        {
            if (ReferenceEquals(reference.Target, o))
                released.Remove(key);
        }

        (o as IDisposable)?.Dispose();
    }

    /// <summary>
    /// Lets go of all that nothing else refers to, and of large pictures that nothing in the scenes has. Their memory comes back within the
    /// next seconds, beside the running frames. Data files stay, as do textures that were loaded by themselves.
    /// </summary>
    public static void UnloadUnused()
    {
        SpriteAtlas.LetGoOfUnused(loaded.Values.Concat(released.Values.Select(one => one.Target)).OfType<Sprite>());
        foreach (var (key, value) in released)
        {
            if (!value.IsAlive)
                released.Remove(key);
        }

        foreach (var (key, value) in loaded)
        {
            if (value is IDisposable or DataAsset)
                continue;
            released[key] = new WeakReference(value);
            loaded.Remove(key);
        }
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    /// <summary>Teaches the engine to read a kind of content.</summary>
    /// <param name="kind">Its folder under the content folder.</param>
    /// <param name="read">From name and full path to the content; null when the file is broken.</param>
    internal static void Register<T>(string kind, Func<string, string, T?> read) where T : class =>
        readers[typeof(T)] = (kind, (name, path, _) => read(name, path));

    /// <param name="kind">Its folder under the content folder.</param>
    /// <param name="read">From name and full path to the content, telling what is wrong with it.</param>
    internal static void Register<T>(string kind, Func<string, string, ContentErrors, T?> read) where T : class =>
        readers[typeof(T)] = (kind, read);

    /// <summary>The folder that holds content of that type; null when there is none.</summary>
    internal static string? KindOf(Type type) =>
        typeof(DataAsset).IsAssignableFrom(type) ? "data" : readers.TryGetValue(type, out var reader) ? reader.Kind : null;

    internal static object? Find(Type type, string name, ContentErrors errors)
    {
        if (loaded.TryGetValue((type, name), out var known))
            return known;
        if (released.Remove((type, name), out var before) && before.Target is { } stillUsed)
            return loaded[(type, name)] = stillUsed;
        if (KindOf(type) is not { } kind || ContentFolder.Find(kind, name) is not { } path)
            return null;
        var found = typeof(DataAsset).IsAssignableFrom(type)
            ? DataFiles.Read(type, name, path, errors)
            : readers[type].Read(name, path, errors);
        if (found != null)
            loaded[(type, name)] = found;
        return found;
    }

    internal static void Forget(string[] kinds)
    {
        foreach (var key in loaded.Keys.Concat(released.Keys))
        {
            if (!kinds.Contains(KindOf(key.Type)))
                continue;
            loaded.Remove(key);
            released.Remove(key);
        }
    }

    internal static void Reset()
    {
        loaded.Clear();
        released.Clear();
    }
}
